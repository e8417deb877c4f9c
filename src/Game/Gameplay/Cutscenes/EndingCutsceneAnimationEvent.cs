namespace Mirevale.Gameplay.Cutscenes;

public enum EndingCutsceneAnimationEvent
{
    None = 0,
    EndGameplay = 1,
    PlaySuspense = 2,
    ZoomOnBoss = 3,
    BlackScreen = 4,
}
