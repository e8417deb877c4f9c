namespace Mirevale.Ui.Media;

public interface ILayoutElement
{
    void Rebuild();
}
