namespace Mirevale.Ui.Media;

public class ObjectTag : Component
{
    public string Tag = "";
}
