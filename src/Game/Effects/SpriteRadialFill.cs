namespace Mirevale.Effects;

/// <summary>Shows a slice of a round sprite.</summary>
public class SpriteRadialFill : Component
{
    /// <summary>In degrees: the slice begins at the bottom, turned clockwise by so much.</summary>
    public float StartAngle;

    /// <summary>From 0 to 1.</summary>
    public float FillAmount;

    /// <summary>It grows clockwise instead of counter-clockwise.</summary>
    public bool Mirror;

    public SpriteVisual SpriteRend;

    public void Set(float start, float fill, bool mirror)
    {
        (StartAngle, FillAmount, Mirror) = (start, fill, mirror);
        Apply();
    }

    protected override void OnCreated() => Apply();

    void Apply()
    {
        ShaderValues values = SpriteRend.Values ??= new();
        values.Set("_Area", SpriteRend.Sprite!.Area);
        values.Set("_StartAngle", StartAngle);
        values.Set("_FillAngle", Math.Clamp(FillAmount, 0, 1) * 360 - 180);
        values.Set("_Mirror", Mirror ? 1 : 0);
    }
}
