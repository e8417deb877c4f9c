namespace Mirevale.Ui.Screens.Animators;

public enum ContainerAnimationEventType
{
    None = 0,
    ShowFinish = 1,
    HideFinish = 2,
}
