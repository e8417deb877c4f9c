using Bench;

// dotnet run -c Release --project bench -- objects
Dictionary<string, Type> benches = typeof(IBench).Assembly.GetTypes().Where(t => t.IsClass && t.IsAssignableTo(typeof(IBench))).ToDictionary(t => t.Name, StringComparer.OrdinalIgnoreCase);
if (args.Length == 0 || args.Any(name => !benches.ContainsKey(name)))
{
    Console.Error.WriteLine($"Name one or more of: {string.Join(' ', benches.Keys.Order()).ToLowerInvariant()}");
    return 2;
}
foreach (string name in args)
    ((IBench)Activator.CreateInstance(benches[name])!).Run();
return 0;
