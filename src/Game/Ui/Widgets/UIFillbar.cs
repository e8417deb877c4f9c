namespace Mirevale.Ui.Widgets;

/// <summary>A bar that follows its value smoothly.</summary>
[NotBuilt]
public class UIFillbar : Component
{
    public Gradient FillGradient;
    public UiRect RectT;
    public Image FillImage;
    public ClipRect FillMask;

    /// <summary>Follows more slowly, and shows what has just been lost.</summary>
    public ClipRect LateFillMask;

    public void Set(float value, bool instant)
    {
    }
}
