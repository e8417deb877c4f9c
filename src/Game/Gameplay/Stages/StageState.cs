namespace Mirevale.Gameplay.Stages;

public enum StageState
{
    /// <summary>Nobody is on the stage.</summary>
    None = 0,
    BeforeStart = 1,
    AfterStart = 2,
}
