namespace Mirevale.Effects.UiEffects;

/// <summary>Fills an image with colours, e.g. for a colour picker. Hue, saturation, value and opacity can each be constant or range from 0 to 1 across the image.</summary>
public class UIEffect_HSVA : UIEffectBase
{
    /// <summary>Which components (hue, saturation, value, opacity) rise from 0 to 1 along the axis: 1 for those that do, 0 for the others.</summary>
    public Vector4 HorizontalGradient, VerticalGradient;
    public bool IsWheel;   // whether the hue changes around the centre, as in a colour wheel

    Vector4 _hsva = Vector4.One;

    /// <summary>Sets the components that are the same across the whole image.</summary>
    public void SetColor(Vector4 hsva) => _hsva = hsva;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Hsva");

    protected override int ParametersHash() => HashCode.Combine(_hsva, HorizontalGradient, VerticalGradient, IsWheel);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        vertex.Uv1 = _hsva * (Vector4.One - HorizontalGradient - VerticalGradient) + HorizontalGradient * position.X + VerticalGradient * position.Y;
        vertex.Uv2 = IsWheel ? new(2 * position - Vector2.One, 1, 0) : default;
    }
}
