namespace Mirevale.Spare.Widgets;

public interface ILayoutElement
{
    void Rebuild();
}
