namespace Mirevale.Unused.Effects;

/// <summary>Shifts the hue of an image.</summary>
public class UIEffect_Hue : UIEffectBase
{
    public float Hue;   // from 0 to 1 for the whole colour wheel

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("FX/Hsv");

    protected override int ParametersHash() => Hue.GetHashCode();

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position) => vertex.Uv2 = new(Hue, 0, 0, 0);
}
