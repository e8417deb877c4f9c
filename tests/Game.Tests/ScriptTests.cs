using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Mirevale.Tests;

/// <summary>Plays the scripts with the real program and the player's own server, as somebody does by hand.</summary>
public class ScriptTests
{
    [Theory]
    [InlineData("scenes", "--dev")]
    [InlineData("tour")]
    public void Plays_to_its_end(string script, params string[] options)
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--headless", "--script", Path.Combine(Folder(), $"{script}.txt"), .. options];
        using var program = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            WorkingDirectory = folder,
            RedirectStandardError = true,
            Environment = { ["mirevale_Server"] = "own" },
        })!;
        string log = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, log);
        Directory.Delete(folder, recursive: true);
    }

    static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Scripts");
}
