using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Mirevale.Tests;

/// <summary>Plays the scripts with the real program, as developers do by hand.</summary>
public class ScriptTests
{
    public static TheoryData<string> Scripts => [.. Directory.GetFiles(Folder(), "*.txt").Order().Select(file => Path.GetFileName(file))];

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Plays_to_its_end(string script)
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--headless", "--dev", "--script", Path.Combine(Folder(), script)];
        using var program = Process.Start(new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = folder, RedirectStandardError = true })!;
        string log = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, log);
        Directory.Delete(folder, recursive: true);
    }

    static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Scripts");
}
