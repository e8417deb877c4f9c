namespace Mirevale.Gameplay.Stages.Run;

public partial class RunStageController
{
    public enum RunStageState
    {
        None = 0,
        IsRunning = 1,
        IsInZone = 2,

        /// <summary>Also when the player wants to jump before the end of the zone.</summary>
        LeftZone = 3,
        End = 4,
    }
}
