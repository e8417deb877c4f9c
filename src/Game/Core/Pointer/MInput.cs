namespace Mirevale.Core.Pointer;

[NotBuilt]
public class MInput : Component
{
    public static MInput inst;

    public UISimulatedInput SimulatedInput;

    public void Init()
    {
        inst = this;
        SimulatedInput.Init();
    }

    public void Tick() => SimulatedInput.Tick();
}
