namespace Mirevale.Effects.UiEffects;

/// <summary>Slants an image, or moves single vertices of it.</summary>
public class UIEffect_Skew : UIEffectBase
{
    /// <summary>It leans by SkewAngle; nothing else moves then.</summary>
    public bool FromAngle;

    /// <summary>In degrees.</summary>
    public float SkewAngle = 10;

    /// <summary>Moves the vertices of VertexIndices.</summary>
    public Vector2 Skew;
    public List<int> VertexIndices = [];
    public List<VertexOffset> VertexOffsets = [];

    public readonly record struct VertexOffset(int Index, Vector2 Offset);

    /// <summary>How far the upper edge stands from the lower one.</summary>
    public float GetSkewOffsetValue() => Image.Object.Get<UiRect>()!.Rect.Size.Y * float.TanPi(SkewAngle / 180);

    protected override int ParametersHash() => HashCode.Combine(FromAngle, SkewAngle, Skew, VertexIndices, VertexOffsets);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position) => vertex.Position += FromAngle ? GetSlantOffset(position) : GetVertexOffset(index);

    Vector2 GetSlantOffset(Vector2 position) => GetSkewOffsetValue() is var offset && float.IsFinite(offset) ? new(offset * (position.X - position.Y), 0) : default;

    Vector2 GetVertexOffset(int index)
    {
        Vector2 offset = VertexIndices.Contains(index) ? Skew : default;
        foreach (VertexOffset each in VertexOffsets)
            if (each.Index == index)
                offset += each.Offset;
        return offset;
    }
}
