namespace Engine;

/// <summary>One row of the layer table.</summary>
public sealed class LayerInfo
{
    public int Number;
    public string Name = "";

    /// <summary>What stands on it, for people.</summary>
    public string Holds = "";

    public List<string> Avoids = [];

    /// <summary>For what is only seen or asked for by queries.</summary>
    public bool AvoidsAll;
}
