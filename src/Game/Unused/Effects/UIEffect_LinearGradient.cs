namespace Mirevale.Unused.Effects;

/// <summary>Paints an image over in one colour: not at all at its lower edge, and as far as its value says at the upper one.</summary>
public class UIEffect_LinearGradient : UIEffect_Tint
{
    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 place)
    {
        base.ModifyVertex(ref vertex, index, place);
        vertex.Uv2 *= new Vector4(1, 1, 1, place.Y);
    }
}
