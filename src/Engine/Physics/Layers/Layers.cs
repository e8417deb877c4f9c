namespace Engine;

/// <summary>The names of the 32 layers and who meets whom. The table is "Configs/Layers"; without it there is only "Default", which meets itself.</summary>
public static class Layers
{
    /// <summary>Published once it is complete: files that name layers are also read beside the main thread.</summary>
    sealed record Table(Dictionary<string, int> Numbers, LayerSet[] CollidingLayers);

    static Table? _table;

    static Table Current => _table ??= Read();

    /// <summary>0 and an error line if there is none of this name.</summary>
    public static int Number(string name)
    {
        if (Current.Numbers.TryGetValue(name, out int number))
            return number;
        EngineLog.Error(UnknownLayer(name));
        return 0;
    }

    /// <summary>Empty if it has none.</summary>
    public static string Name(int number) => Current.Numbers.FirstOrDefault(layer => layer.Value == number).Key ?? "";

    public static LayerSet Set(params ReadOnlySpan<string> names)
    {
        LayerSet all = default;
        foreach (string name in names)
            all |= LayerSet.Of(Number(name));
        return all;
    }

    public static bool Collide(int a, int b) => Current.CollidingLayers[a].Has(b);

    /// <summary>Holds at once, also for what touches now, until the next start.</summary>
    public static void SetCollide(int a, int b, bool collide)
    {
        SetPair(Current.CollidingLayers, a, b, collide);
        Simulation.RefilterAll();
    }

    /// <summary>For files, whose error lines say where the name stands.</summary>
    internal static int Parse(string name) => Current.Numbers.TryGetValue(name, out int number) ? number : throw new FormatException(UnknownLayer(name));

    [AtStart]
    static void Begin() => _table = null;

    static string UnknownLayer(string name) => $"There is no layer '{name}'.";

    static Table Read()
    {
        var table = new Table(new() { ["Default"] = 0 }, new LayerSet[32]);
        Array.Fill(table.CollidingLayers, LayerSet.All);
        if (!Assets.Has<LayerTable>("Configs/Layers") || Assets.Get<LayerTable>("Configs/Layers") is not { } file)
            return table;
        foreach (LayerInfo layer in file.Layers)
            table.Numbers[layer.Name] = layer.Number;
        foreach (LayerInfo layer in file.Layers)
        {
            foreach (string other in layer.Avoids)
                if (table.Numbers.TryGetValue(other, out int number))
                    SetPair(table.CollidingLayers, layer.Number, number, collide: false);
                else
                    EngineLog.Error($"Configs/Layers: {layer.Name}: {UnknownLayer(other)}");
            for (int other = 0; layer.AvoidsAll && other < table.CollidingLayers.Length; other++)
                SetPair(table.CollidingLayers, layer.Number, other, collide: false);
        }
        return table;
    }

    static void SetPair(LayerSet[] collidingLayers, int a, int b, bool collide)
    {
        collidingLayers[a] = collide ? collidingLayers[a] | LayerSet.Of(b) : collidingLayers[a] & ~LayerSet.Of(b);
        collidingLayers[b] = collide ? collidingLayers[b] | LayerSet.Of(a) : collidingLayers[b] & ~LayerSet.Of(a);
    }
}
