namespace Mirevale.Stick.Animation;

public class ObjectTag : Component
{
    public string Tag = "";
}
