namespace Mirevale.Hud.Stages.Run;

/// <summary>A button that charges up while it's held.</summary>
public class ChargeableButton : Component
{
    /// <summary>Maps how long the button has been held, in seconds, to its charge from 0 to 1.</summary>
    public Curve ValueCurve;

    /// <summary>The ring that shows the charge. Drawn with a radial fill shader.</summary>
    public Image FillImage;
    public Gradient FillGradient;

    /// <summary>Maps the charge to the ring's outer radius, as a fraction of its sprite.</summary>
    public Curve FillOuterRadiusCurve;

    /// <summary>The charge to display while an animation is explaining the button.</summary>
    public float AnimationValue;
    public MButton Button;

    readonly ShaderValues _fill = new();

    public void Draw(float charge)
    {
        FillImage.Color = FillGradient.Evaluate(charge);
        _fill.Set("_OuterRadius", FillOuterRadiusCurve.Evaluate(charge));
        _fill.Set("_FillAngle", Math.Clamp(charge, 0, 1) * 360 - 180);
    }

    public void EnableFillImage(bool enable) => FillImage.Enabled = enable;

    protected override void OnCreated()
    {
        _fill.Set("_Area", FillImage.Sprite!.Area);
        _fill.Set("_StartAngle", 180);
        _fill.Set("_Mirror", 1);
        FillImage.Values = _fill;
        Draw(0);
    }
}
