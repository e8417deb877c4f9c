namespace Mirevale.Unused.Widgets;

public class SizeFromRect : Component, ILayoutElement
{
    public UiRect Target;
    public UiRect Source;

    public void Rebuild() => Target.ExtraSize = Target.ExtraSize with { X = Source.Size.X };
}
