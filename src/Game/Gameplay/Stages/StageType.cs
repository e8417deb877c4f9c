namespace Mirevale.Gameplay.Stages;

public enum StageType
{
    None = 0,
    Run = 1,
    Jump = 2,
    Ladder = 3,
    Ragdoll = 4,
    Vehicle = 5,
}
