namespace Mirevale.Unused.Screens;

public class AdCountdownPanelData : IContainerData
{
    public float CountdownTime;   // seconds (real time), rounded down
}
