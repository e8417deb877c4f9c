using System.Diagnostics;
using System.Runtime.CompilerServices;
using Mirevale.Server.Core;
using Mirevale.Tests.Online;

namespace Mirevale.Tests;

/// <summary>Runs scripts with the real program, as developers do.</summary>
public class ScriptTests
{
    static readonly TimeSpan Timeout = TimeSpan.FromMinutes(5);

    [Theory]
    [InlineData("scenes", "none", "--dev")]
    [InlineData("tour", "own")]
    public void Scripts_run_to_the_end(string script, string server, params string[] options)
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Mirevale.dll"), "--headless", "--data", folder, "--script", Path.Combine(GetScriptFolder(), $"{script}.txt"), .. options];
        using var program = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            WorkingDirectory = folder,
            RedirectStandardError = true,
            Environment = { ["mirevale_Server"] = server },
        })!;
        string log = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, log);
        TestServer.RunOnOwnThread(async () => (await ServerFolder.Claim(Path.Combine(folder, "Server"), Timeout)).Dispose());   // the player's own server exits a little later than the game
        Directory.Delete(folder, recursive: true);
    }

    static string GetScriptFolder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Scripts");
}
