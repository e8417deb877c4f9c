namespace Engine;

/// <summary>The names of the 32 layers and who meets whom. The table is "Configs/Layers"; without it there is only "Default", which meets itself.</summary>
public static class Layers
{
    static readonly Dictionary<string, int> Numbers = [];
    static readonly LayerSet[] Met = new LayerSet[32];
    static bool _isRead;

    /// <summary>0 and an error line if there is none of this name.</summary>
    public static int Number(string name)
    {
        if (Find(name) is { } number) return number;
        EngineLog.Error(Missing(name));
        return 0;
    }

    public static LayerSet Set(params ReadOnlySpan<string> names)
    {
        LayerSet all = default;
        foreach (string name in names) all |= LayerSet.Of(Number(name));
        return all;
    }

    public static bool Meet(int a, int b)
    {
        Read();
        return Met[a].Has(b);
    }

    /// <summary>Holds at once, also for what touches now, until the next start.</summary>
    public static void SetMeet(int a, int b, bool meet)
    {
        Read();
        Write(a, b, meet);
        Simulation.FilterAgain();
    }

    /// <summary>For files, whose error lines say where the name stands.</summary>
    internal static int Named(string name) => Find(name) ?? throw new FormatException(Missing(name));

    [AtStart]
    static void Begin() => _isRead = false;

    static int? Find(string name)
    {
        Read();
        return Numbers.TryGetValue(name, out int number) ? number : null;
    }

    static string Missing(string name) => $"There is no layer '{name}'.";

    static void Read()
    {
        if (_isRead) return;
        _isRead = true;
        Numbers.Clear();
        Numbers["Default"] = 0;
        Array.Fill(Met, LayerSet.All);
        if (!Assets.Has<LayerTable>("Configs/Layers") || Assets.Get<LayerTable>("Configs/Layers") is not { } table) return;
        foreach (LayerInfo layer in table.Layers) Numbers[layer.Name] = layer.Number;
        foreach (LayerInfo layer in table.Layers)
        {
            foreach (string other in layer.Avoids) Write(layer.Number, Number(other), meet: false);
            for (int other = 0; layer.AvoidsAll && other < Met.Length; other++) Write(layer.Number, other, meet: false);
        }
    }

    static void Write(int a, int b, bool meet)
    {
        Met[a] = meet ? Met[a] | LayerSet.Of(b) : Met[a] & ~LayerSet.Of(b);
        Met[b] = meet ? Met[b] | LayerSet.Of(a) : Met[b] & ~LayerSet.Of(a);
    }
}
