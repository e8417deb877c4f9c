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
return names is [var only] ? Run(only) : names.Max(RunInFreshProcess);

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

// What one bench has compiled and loaded would flatter the next.
static int RunInFreshProcess(string name)
{
    using Process bench = Process.Start("dotnet", [typeof(IBench).Assembly.Location, name]);
    bench.WaitForExit();
    return bench.ExitCode;
}
