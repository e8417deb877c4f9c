namespace Mirevale.Unused.Effects;

/// <summary>Turns the colours of an image round their circle.</summary>
public class UIEffect_Hue : UIEffectBase
{
    /// <summary>1 is once round.</summary>
    public float Hue;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("FX/Hsv");

    protected override int ParametersHash() => Hue.GetHashCode();

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 place) => vertex.Uv2 = new(Hue, 0, 0, 0);
}
