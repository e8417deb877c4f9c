namespace Mirevale.Effects.UiEffects;

/// <summary>A band of light that sweeps across a UI element. Needs its own image between the element's background and content.</summary>
public class UIEffect : UIEffectBase
{
    public float Width = 0.1f;   // fraction of the image
    public float Intensity;

    /// <summary>The band's position, from 0 to 1. It's invisible at both ends.</summary>
    public float Position;
    public float Angle;   // degrees; the direction the band moves in

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Shine");

    /// <summary>Disables the image while the band is invisible, to save rendering time.</summary>
    protected override void OnUpdate() => Image.Enabled = Intensity > 0 && Position is > 0 and < 1;

    protected override int ParametersHash() => HashCode.Combine(Width, Intensity, Position, Angle);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        vertex.Uv2 = new(position, 2 * Position - 1, float.DegreesToRadians(Angle));
        vertex.Uv3 = new(Width / 2, Intensity, 0, 0);
    }
}
