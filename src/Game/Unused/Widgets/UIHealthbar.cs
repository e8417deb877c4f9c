namespace Mirevale.Unused.Widgets;

public class UIHealthbar : SmoothBar
{
    public UiRect healthbarStrip;
    public Image stripImage;

    float _fullWidth;

    protected override void OnCreated() => _fullWidth = healthbarStrip.ExtraSize.X;

    protected override void Fill(float value)
    {
        healthbarStrip.ExtraSize = healthbarStrip.ExtraSize with { X = _fullWidth * value };
        stripImage.Enabled = value >= 0.01f;
    }
}
