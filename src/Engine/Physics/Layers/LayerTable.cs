namespace Engine;

/// <summary>The packaged layer table. Two layers collide unless one of them avoids the other.</summary>
public sealed class LayerTable : DataAsset
{
    public List<LayerInfo> Layers = [];
}
