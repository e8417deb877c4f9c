namespace Mirevale.Effects;

/// <summary>Shows a slice of a round sprite, like a pie chart.</summary>
public class SpriteRadialFill : Component
{
    public float StartAngle;   // degrees, clockwise from the bottom
    public float FillAmount;   // from 0 to 1
    public bool Mirror;   // grows clockwise instead of counter-clockwise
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
