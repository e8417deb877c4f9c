namespace Mirevale.Unused.Widgets;

public class SizeFromRect : Component, ILayoutElement
{
    public UiRect Target;
    public UiRect Source;

    public void Rebuild() => Target.Extra = Target.Extra with { X = Source.Size.X };
}
