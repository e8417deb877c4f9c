namespace Mirevale.Ui.Screens.Animators;

public class UIContainerAnimatorWindowInstant : UIContainerAnimatorBase
{
    public override void Show(ContainerAnimationArgs args)
    {
        EnableRoot(true);
        args.Callback?.Invoke();
    }

    public override void Hide(ContainerAnimationArgs args)
    {
        EnableRoot(false);
        args.Callback?.Invoke();
    }
}
