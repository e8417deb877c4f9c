namespace Engine;

/// <summary>
/// The names of the 32 layers and which of them collide, from "Configs/Layers". Without that file, there is only "Default", which collides with itself.
/// </summary>
public static class Layers
{
    sealed record Table(Dictionary<string, int> Numbers, LayerSet[] CollidingLayers);

    static Table? _table;   // only assigned once complete, because files that name layers are also read on other threads

    static Table Current => _table ??= Read();

    /// <summary>Returns a layer's number. If there is no such layer, logs an error and returns 0.</summary>
    public static int GetNumber(string name)
    {
        if (Current.Numbers.TryGetValue(name, out int number))
            return number;
        EngineLog.Error(DescribeUnknownLayer(name));
        return 0;
    }

    /// <summary>Returns a layer's name, or an empty string if it has none.</summary>
    public static string GetName(int number) => Current.Numbers.FirstOrDefault(layer => layer.Value == number).Key ?? "";

    public static LayerSet CreateSet(params ReadOnlySpan<string> names)
    {
        LayerSet set = default;
        foreach (string name in names)
            set |= LayerSet.Of(GetNumber(name));
        return set;
    }

    public static bool CanCollide(int a, int b) => Current.CollidingLayers[a].Has(b);

    /// <summary>
    /// Sets whether two layers collide. Takes effect immediately, even for colliders that are already touching, and lasts until the engine starts afresh.
    /// </summary>
    public static void SetCollision(int a, int b, bool collide)
    {
        SetPair(Current.CollidingLayers, a, b, collide);
        Simulation.RefilterAll();
    }

    /// <summary>Returns a layer's number. Throws if there is no such layer, so that the caller can log the line with the mistake.</summary>
    internal static int Parse(string name) => Current.Numbers.TryGetValue(name, out int number) ? number : throw new FormatException(DescribeUnknownLayer(name));

    [AtStart]
    static void Begin() => _table = null;

    static string DescribeUnknownLayer(string name) => $"There is no layer '{name}'.";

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
                    EngineLog.Error($"Configs/Layers: {layer.Name}: {DescribeUnknownLayer(other)}");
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
