using System.Diagnostics;
using Bench;
using Engine;

// Usage: dotnet run -c Release --project bench -- all
SortedDictionary<string, Type> benchmarks = new(typeof(IBenchmark).Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IBenchmark))).ToDictionary(IBenchmark.GetName));
string[] names = args is ["all"] ? [.. benchmarks.Keys] : args;
if (names.Length == 0 || !names.All(benchmarks.ContainsKey))
{
    Console.Error.WriteLine($"Usage: dotnet run -c Release --project bench -- all, or one or more of: {string.Join(' ', benchmarks.Keys)}");
    return 2;
}
string publishFolder = Path.GetFullPath(Path.Combine(GameSetup.RepositoryFolder, "out", "bench"));
if (AppContext.BaseDirectory.StartsWith(publishFolder))
    return Run(names[0]);
// Precompiles the benchmarks, like the released game. Each runs in its own process, because code that is already loaded would make it look faster.
int exitCode = RunDotnet("publish", Path.Combine(GameSetup.RepositoryFolder, "bench"), "--use-current-runtime", "--no-self-contained", "-p:PublishReadyToRun=true", "-p:RunAnalyzers=false",
    "--artifacts-path", Path.Combine(GameSetup.RepositoryFolder, "out", "build"), "-o", publishFolder, "-v", "quiet", "-nologo");
return exitCode != 0 ? exitCode : names.Max(name => RunDotnet(Path.Combine(publishFolder, "Bench.dll"), name));

int Run(string name)
{
    EngineLog.Sink = static (level, text) =>
    {
        if (level == LogLevel.Error)
            EngineLog.WriteToConsole(level, text);
    };
    var benchmark = (IBenchmark)Activator.CreateInstance(benchmarks[name])!;
    Console.WriteLine($"\n== {name} (budget: {benchmark.Budget})");
    benchmark.Run();
    return 0;
}

static int RunDotnet(params string[] arguments)
{
    using Process dotnet = Process.Start("dotnet", arguments);
    dotnet.WaitForExit();
    return dotnet.ExitCode;
}
