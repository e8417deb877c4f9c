namespace Mirevale.Effects.UiEffects;

/// <summary>Slants an image, or moves individual vertices.</summary>
public class UIEffect_Skew : UIEffectBase
{
    /// <summary>Whether to slant the image by <see cref="SkewAngle"/> instead of moving individual vertices.</summary>
    public bool FromAngle;
    public float SkewAngle = 10;   // degrees

    /// <summary>The offset of the vertices in <see cref="VertexIndices"/>.</summary>
    public Vector2 Skew;
    public List<int> VertexIndices = [];
    public List<VertexOffset> VertexOffsets = [];

    public readonly record struct VertexOffset(int Index, Vector2 Offset);

    /// <summary>Returns the horizontal offset between the image's upper and lower edges.</summary>
    public float GetSkewOffsetValue() => Image.Object.Get<UiRect>()!.Rect.Size.Y * float.TanPi(SkewAngle / 180);

    protected override int ParametersHash() => HashCode.Combine(FromAngle, SkewAngle, Skew, VertexIndices, VertexOffsets);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position) => vertex.Position += FromAngle ? GetSlantOffset(position) : GetVertexOffset(index);

    Vector2 GetSlantOffset(Vector2 position) => GetSkewOffsetValue() is var offset && float.IsFinite(offset) ? new(offset * (position.X - position.Y), 0) : default;

    Vector2 GetVertexOffset(int index)
    {
        Vector2 offset = VertexIndices.Contains(index) ? Skew : default;
        foreach (VertexOffset vertexOffset in VertexOffsets)
            if (vertexOffset.Index == index)
                offset += vertexOffset.Offset;
        return offset;
    }
}
