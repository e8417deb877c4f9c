using Mirevale.Core.Profiling;

namespace Mirevale.Data.Saving;

/// <summary>Finds the classes listed in <see cref="GameRegistry"/> when the game starts.</summary>
public class AssemblyUtils
{
    public static List<Type> AllGameTypes { get; private set; } = [];

    public AssemblyUtils() : this((Assets.Get<GameRegistry>("GameRegistry") ?? throw new FileNotFoundException("GameRegistry")).TypeNames)
    {
    }

    internal AssemblyUtils(IEnumerable<string> typeNames)
    {
        AllGameTypes = [];
        foreach (string name in typeNames)
            if (typeof(AssemblyUtils).Assembly.GetType(name) is { } type)
                AllGameTypes.Add(type);
            else
                EngineLog.Error($"[AssemblyUtils] Type '{name}' is not found!");
        LoadProfiler.Mark($"AssemblyUtils optimized {AllGameTypes.Count}");
    }
}
