namespace Mirevale.Effects.UiEffects;

/// <summary>Paints an image with colours. Hue, saturation, value and opacity each run from 0 to 1 across it, or are the same everywhere.</summary>
public class UIEffect_HSVA : UIEffectBase
{
    /// <summary>1 for what runs from left to right, and from the bottom to the top.</summary>
    public Vector4 HorizontalGradient, VerticalGradient;

    /// <summary>The hue runs around the middle.</summary>
    public bool IsWheel;

    Vector4 _hsva = Vector4.One;

    /// <summary>What doesn't run.</summary>
    public void SetColor(Vector4 hsva) => _hsva = hsva;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Hsva");

    protected override int ParametersHash() => HashCode.Combine(_hsva, HorizontalGradient, VerticalGradient, IsWheel);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        vertex.Uv1 = _hsva * (Vector4.One - HorizontalGradient - VerticalGradient) + HorizontalGradient * position.X + VerticalGradient * position.Y;
        vertex.Uv2 = IsWheel ? new(2 * position - Vector2.One, 1, 0) : default;
    }
}
