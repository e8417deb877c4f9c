namespace Mirevale.Tests;

/// <summary>A test that needs a virtual screen.</summary>
sealed class OnLinuxAttribute : FactAttribute
{
    public OnLinuxAttribute() { if (!OperatingSystem.IsLinux()) Skip = "Virtual screens are known on Linux only."; }
}
