namespace Mirevale.Hud.Stages.Run;

/// <summary>A button that is the stronger the longer it is held.</summary>
public class ChargeableButton : Component
{
    /// <summary>From the seconds that it was held to the charge, 0 to 1.</summary>
    public Curve ValueCurve;

    /// <summary>Shows the charge. It is drawn with a radial fill.</summary>
    public Image FillImage;
    public Gradient FillGradient;

    /// <summary>As a share of the picture's own.</summary>
    public Curve FillOuterRadiusCurve;

    /// <summary>The charge that a clip shows where nobody presses.</summary>
    public float AnimationValue;
    public MButton Button;

    readonly ShaderValues _fill = new();

    public void Draw(float t)
    {
        FillImage.Color = FillGradient.At(t);
        _fill.Set("_OuterRadius", FillOuterRadiusCurve.At(t));
        _fill.Set("_FillAngle", Math.Clamp(t, 0, 1) * 360 - 180);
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
