namespace Engine;

/// <summary>The table of all layers. Two layers collide unless one of them avoids the other.</summary>
public sealed class LayerTable : DataAsset
{
    public List<LayerInfo> Layers = [];
}
