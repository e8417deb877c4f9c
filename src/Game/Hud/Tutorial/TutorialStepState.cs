namespace Mirevale.Hud.Tutorial;

public enum TutorialStepState
{
    None = 0,
    Running = 1,
    Completed = 2,
}
