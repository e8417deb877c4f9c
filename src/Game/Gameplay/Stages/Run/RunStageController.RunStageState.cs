namespace Mirevale.Gameplay.Stages.Run;

public partial class RunStageController
{
    public enum RunStageState
    {
        None = 0,
        IsRunning = 1,
        IsInZone = 2,

        /// <summary>The figure has reached the end of the zone, or the player has pressed jump.</summary>
        LeftZone = 3,
        End = 4,
    }
}
