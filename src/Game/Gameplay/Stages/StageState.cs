namespace Mirevale.Gameplay.Stages;

public enum StageState
{
    None = 0,   // the stage is empty
    BeforeStart = 1,
    AfterStart = 2,
}
