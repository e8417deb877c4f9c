namespace Engine;

/// <summary>The names of the 32 layers and which of them collide, from "Configs/Layers". Without that, there is only "Default", which collides with itself.</summary>
public static class Layers
{
    sealed record Table(Dictionary<string, int> Numbers, LayerSet[] CollidingLayers);

    static Table? _table;   // only assigned once complete, because files that name layers are also read on other threads

    static Table Current => _table ??= Read();

    /// <summary>Logs an error and returns 0 if there is no such layer.</summary>
    public static int Number(string name)
    {
        if (Current.Numbers.TryGetValue(name, out int number))
            return number;
        EngineLog.Error(UnknownLayer(name));
        return 0;
    }

    /// <summary>Returns an empty string if the layer has no name.</summary>
    public static string Name(int number) => Current.Numbers.FirstOrDefault(layer => layer.Value == number).Key ?? "";

    public static LayerSet Set(params ReadOnlySpan<string> names)
    {
        LayerSet all = default;
        foreach (string name in names)
            all |= LayerSet.Of(Number(name));
        return all;
    }

    public static bool Collide(int a, int b) => Current.CollidingLayers[a].Has(b);

    /// <summary>Takes effect immediately, even for colliders that are already touching, and lasts until the next start.</summary>
    public static void SetCollide(int a, int b, bool collide)
    {
        SetPair(Current.CollidingLayers, a, b, collide);
        Simulation.RefilterAll();
    }

    /// <summary>Throws if there is no such layer, so errors in files can include the line.</summary>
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
