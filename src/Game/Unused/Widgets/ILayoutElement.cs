namespace Mirevale.Unused.Widgets;

public interface ILayoutElement
{
    void Rebuild();
}
