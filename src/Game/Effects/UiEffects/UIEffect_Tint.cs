namespace Mirevale.Effects.UiEffects;

/// <summary>Blends an image with a single colour.</summary>
public class UIEffect_Tint : UIEffectBase
{
    public Color TintColor = Color.White;

    public float Value;   // from 0 (original colours) to 1 (only the tint)

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Tint");

    protected override int ParametersHash() => HashCode.Combine(TintColor, Value);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position) => vertex.Uv2 = new(TintColor.R, TintColor.G, TintColor.B, Value);
}
