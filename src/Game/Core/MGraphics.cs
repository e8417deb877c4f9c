namespace Mirevale.Core;

[NotBuilt]
public class MGraphics : Component
{
    public static MGraphics inst;

    public void Init() => inst = this;

    public void Tick()
    {
    }
}
