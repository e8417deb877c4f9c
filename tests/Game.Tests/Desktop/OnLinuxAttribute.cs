namespace Mirevale.Tests;

/// <summary>A test that needs a virtual screen or another tool of Linux.</summary>
sealed class OnLinuxAttribute : FactAttribute
{
    public OnLinuxAttribute() { if (!OperatingSystem.IsLinux()) Skip = "Its tools are known on Linux only."; }
}
