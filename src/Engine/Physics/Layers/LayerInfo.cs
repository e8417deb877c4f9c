namespace Engine;

/// <summary>A row of the layer table.</summary>
public sealed class LayerInfo
{
    public int Number;
    public string Name = "";

    /// <summary>Describes what is on the layer, for people reading the table.</summary>
    public string Holds = "";

    public List<string> Avoids = [];

    /// <summary>Whether the layer collides with nothing, because its objects only have to be visible or found by queries.</summary>
    public bool AvoidsAll;
}
