namespace Mirevale.Effects.UiEffects;

/// <summary>Paints an image over in one colour, as far as its value says.</summary>
public class UIEffect_Tint : UIEffectBase
{
    public Color TintColor = Color.White;

    /// <summary>0 to 1.</summary>
    public float Value;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Tint");

    protected override int ParametersHash() => HashCode.Combine(TintColor, Value);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position) => vertex.Uv2 = new(TintColor.R, TintColor.G, TintColor.B, Value);
}
