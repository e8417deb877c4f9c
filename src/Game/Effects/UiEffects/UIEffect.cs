namespace Mirevale.Effects.UiEffects;

/// <summary>A band of light that runs over an image. It has an image of its own, above the ground that shines and below what stands on it.</summary>
public class UIEffect : UIEffectBase
{
    /// <summary>Of the band, as a share of the image.</summary>
    public float Width = 0.1f;
    public float Intensity;

    /// <summary>How far the band has come: at 0 and 1 it isn't seen.</summary>
    public float Position;

    /// <summary>In which direction it runs, in degrees.</summary>
    public float Angle;

    protected override void OnCreated() => Image.Shader = Assets.Get<Shader>("UI/Shine");

    /// <summary>Between two runs it costs nothing.</summary>
    protected override void OnUpdate() => Image.Enabled = Intensity > 0 && Position is > 0 and < 1;

    protected override int ParametersHash() => HashCode.Combine(Width, Intensity, Position, Angle);

    protected override void ModifyVertex(ref WideVertex vertex, int index, Vector2 position)
    {
        vertex.Uv2 = new(position, 2 * Position - 1, float.DegreesToRadians(Angle));
        vertex.Uv3 = new(Width / 2, Intensity, 0, 0);
    }
}
