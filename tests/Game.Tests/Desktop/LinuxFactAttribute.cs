namespace Mirevale.Tests;

/// <summary>A test that needs a virtual screen or other Linux tools, and is skipped on other systems.</summary>
sealed class LinuxFactAttribute : FactAttribute
{
    public LinuxFactAttribute() { if (!OperatingSystem.IsLinux()) Skip = "It needs tools that only exist on Linux."; }
}
