using System.Diagnostics;
using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>The first steps of a fresh process, after the warm-up that the loading picture hides. Compiled ahead, like the game that ./play ships.</summary>
class Cold : IBench
{
    static readonly string Published = Path.Combine(Repository.Root, "out", "bench");

    public string Budget => "2 ms mean";

    public void Run()
    {
        if (!AppContext.BaseDirectory.StartsWith(Path.GetFullPath(Published)))
        {
            Do("publish", Path.Combine(Repository.Root, "bench"), "--use-current-runtime", "--no-self-contained", "-p:PublishReadyToRun=true", "-p:RunAnalyzers=false",
                "--artifacts-path", Path.Combine(Repository.Root, "out", "build"), "-o", Published, "-v", "quiet", "-nologo");
            Do(Path.Combine(Published, "Bench.dll"), "cold");
            return;
        }
        WarmUp.Run();
        Pit.Begin();
        Measure.Print("step of 10 figures and 300 boxes, the first ones", 50, Pit.Step);
        Measure.PrintBest("the same, warm", runs: 20, turns: 50, Pit.Begin, Pit.Step);
    }

    static void Do(params string[] command)
    {
        using Process dotnet = Process.Start("dotnet", command);
        dotnet.WaitForExit();
        if (dotnet.ExitCode != 0)
            throw new InvalidOperationException(string.Join(' ', command));
    }
}
