namespace Mirevale.Ui.Widgets;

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
