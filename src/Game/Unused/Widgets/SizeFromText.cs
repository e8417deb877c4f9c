namespace Mirevale.Unused.Widgets;

public class SizeFromText : Component, ILayoutElement
{
    public UiRect Target;
    public Label Text;
    public float padding;

    public void Rebuild() => Target.ExtraSize = Target.ExtraSize with { X = Text.Width + padding };
}
