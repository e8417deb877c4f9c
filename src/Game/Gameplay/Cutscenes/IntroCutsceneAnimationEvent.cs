namespace Mirevale.Gameplay.Cutscenes;

public enum IntroCutsceneAnimationEvent
{
    None = 0,
    StartGameplay = 1,
    BlackScreen = 2,
    RemoveBlackScreen = 3,
}
