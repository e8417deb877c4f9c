namespace Mirevale.Ui.Widgets.Pointers;

[NotBuilt]
public class UISimulatedInput : Component
{
    public void Init()
    {
    }

    public void Tick()
    {
    }
}
