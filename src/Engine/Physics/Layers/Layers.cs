namespace Engine;

/// <summary>The names of the 32 layers and who meets whom. The table is "Configs/Layers"; without it there is only "Default", which meets itself.</summary>
public static class Layers
{
    /// <summary>Published once it is complete: files that name layers are also read beside the main thread.</summary>
    sealed record Table(Dictionary<string, int> Numbers, LayerSet[] Met);

    static Table? _table;

    static Table Known => _table ??= Read();

    /// <summary>0 and an error line if there is none of this name.</summary>
    public static int Number(string name)
    {
        if (Known.Numbers.TryGetValue(name, out int number))
            return number;
        EngineLog.Error(Missing(name));
        return 0;
    }

    /// <summary>Empty if it has none.</summary>
    public static string Name(int number) => Known.Numbers.FirstOrDefault(layer => layer.Value == number).Key ?? "";

    public static LayerSet Set(params ReadOnlySpan<string> names)
    {
        LayerSet all = default;
        foreach (string name in names)
            all |= LayerSet.Of(Number(name));
        return all;
    }

    public static bool Meet(int a, int b) => Known.Met[a].Has(b);

    /// <summary>Holds at once, also for what touches now, until the next start.</summary>
    public static void SetMeet(int a, int b, bool meet)
    {
        Write(Known.Met, a, b, meet);
        Simulation.FilterAgain();
    }

    /// <summary>For files, whose error lines say where the name stands.</summary>
    internal static int Named(string name) => Known.Numbers.TryGetValue(name, out int number) ? number : throw new FormatException(Missing(name));

    [AtStart]
    static void Begin() => _table = null;

    static string Missing(string name) => $"There is no layer '{name}'.";

    static Table Read()
    {
        var table = new Table(new() { ["Default"] = 0 }, new LayerSet[32]);
        Array.Fill(table.Met, LayerSet.All);
        if (!Assets.Has<LayerTable>("Configs/Layers") || Assets.Get<LayerTable>("Configs/Layers") is not { } file)
            return table;
        foreach (LayerInfo layer in file.Layers)
            table.Numbers[layer.Name] = layer.Number;
        foreach (LayerInfo layer in file.Layers)
        {
            foreach (string other in layer.Avoids)
                if (table.Numbers.TryGetValue(other, out int number))
                    Write(table.Met, layer.Number, number, meet: false);
                else
                    EngineLog.Error($"Configs/Layers: {layer.Name}: {Missing(other)}");
            for (int other = 0; layer.AvoidsAll && other < table.Met.Length; other++)
                Write(table.Met, layer.Number, other, meet: false);
        }
        return table;
    }

    static void Write(LayerSet[] met, int a, int b, bool meet)
    {
        met[a] = meet ? met[a] | LayerSet.Of(b) : met[a] & ~LayerSet.Of(b);
        met[b] = meet ? met[b] | LayerSet.Of(a) : met[b] & ~LayerSet.Of(a);
    }
}
