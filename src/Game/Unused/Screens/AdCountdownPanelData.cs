namespace Mirevale.Unused.Screens;

public class AdCountdownPanelData : IContainerData
{
    /// <summary>In real seconds, of which only whole ones count.</summary>
    public float CountdownTime;
}
