namespace Engine;

/// <summary>The packaged table of layers. Two layers meet unless one of them avoids the other.</summary>
public sealed class LayerTable : DataAsset
{
    public List<LayerInfo> Layers = [];
}
