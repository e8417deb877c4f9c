using System.Diagnostics;
using Bench;
using Engine;

// dotnet run -c Release --project bench -- objects
SortedDictionary<string, Type> benches = new(typeof(IBench).Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IBench))).ToDictionary(type => type.Name.ToLowerInvariant()));
string[] names = args is ["all"] ? [.. benches.Keys] : args;
if (names.Length == 0 || !names.All(benches.ContainsKey))
{
    Console.Error.WriteLine($"Name 'all', or one or more of: {string.Join(' ', benches.Keys)}");
    return 2;
}
string published = Path.GetFullPath(Path.Combine(Repository.Root, "out", "bench"));
if (AppContext.BaseDirectory.StartsWith(published))
    return Run(names[0]);
// Like the game that ./play ships, it is compiled ahead. Each bench has a process of its own: what one has loaded would flatter the next.
int failure = Dotnet("publish", Path.Combine(Repository.Root, "bench"), "--use-current-runtime", "--no-self-contained", "-p:PublishReadyToRun=true", "-p:RunAnalyzers=false",
    "--artifacts-path", Path.Combine(Repository.Root, "out", "build"), "-o", published, "-v", "quiet", "-nologo");
return failure != 0 ? failure : names.Max(name => Dotnet(Path.Combine(published, "Bench.dll"), name));

int Run(string name)
{
    EngineLog.Sink = static (level, text) =>
    {
        if (level == LogLevel.Error)
            EngineLog.ToConsole(level, text);
    };
    var bench = (IBench)Activator.CreateInstance(benches[name])!;
    Console.WriteLine($"\n== {name} (budget: {bench.Budget})");
    bench.Run();
    return 0;
}

static int Dotnet(params string[] command)
{
    using Process dotnet = Process.Start("dotnet", command);
    dotnet.WaitForExit();
    return dotnet.ExitCode;
}
