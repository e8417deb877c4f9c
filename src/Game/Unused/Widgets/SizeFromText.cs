namespace Mirevale.Unused.Widgets;

public class SizeFromText : Component, ILayoutElement
{
    public UiRect Target;
    public Label Text;
    public float padding;

    public void Rebuild() => Target.Extra = Target.Extra with { X = Text.Width + padding };
}
