namespace Mirevale.Effects.UiEffects;

/// <summary>A band of light that sweeps across an image. Needs an image of its own, in front of the background and behind its content.</summary>
public class UIEffect : UIEffectBase
{
    public float Width = 0.1f;   // fraction of the image
    public float Intensity;

    /// <summary>How far the band has come, from 0 to 1. It's invisible at both ends.</summary>
    public float Position;
    public float Angle;   // degrees: the direction in which the band moves

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Shine");

    /// <summary>Hides the image while the band is invisible, to save time.</summary>
    protected override void OnUpdate() => Image.Enabled = Intensity > 0 && Position is > 0 and < 1;

    protected override int ParametersHash() => HashCode.Combine(Width, Intensity, Position, Angle);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        vertex.Uv2 = new(position, 2 * Position - 1, float.DegreesToRadians(Angle));
        vertex.Uv3 = new(Width / 2, Intensity, 0, 0);
    }
}
