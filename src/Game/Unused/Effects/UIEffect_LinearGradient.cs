namespace Mirevale.Unused.Effects;

/// <summary>Tints an image, with increasing strength from bottom to top.</summary>
public class UIEffect_LinearGradient : UIEffect_Tint
{
    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        base.ModifyVertex(ref vertex, index, position);
        vertex.Uv2 *= new Vector4(1, 1, 1, position.Y);
    }
}
