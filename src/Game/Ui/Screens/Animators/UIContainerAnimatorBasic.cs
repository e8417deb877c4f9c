namespace Mirevale.Ui.Screens.Animators;

/// <summary>Plays the animator states "Show" and "Hide", whose clips call <see cref="OnScreenAnimationEvent"/> when they end.</summary>
public class UIContainerAnimatorBasic : UIContainerAnimatorBase
{
    public Animator Animator;
    public float ShowSpeedMult = 1;

    Action? _onShowFinish, _onHideFinish;

    public override void Show(ContainerAnimationArgs args)
    {
        EnableRoot(true);
        Animator.Set("ShowSpeed", ShowSpeedMult);
        Play("Show", args.Instant);
        (_onShowFinish, _onHideFinish) = (args.Callback, null);
        if (args.Instant)
            OnScreenAnimationEvent(ContainerAnimationEventType.ShowFinish);
    }

    public override void Hide(ContainerAnimationArgs args)
    {
        Play("Hide", args.Instant);
        (_onShowFinish, _onHideFinish) = (null, args.Callback);
        if (args.Instant)
            OnScreenAnimationEvent(ContainerAnimationEventType.HideFinish);
    }

    [SceneCall]
    public void OnScreenAnimationEvent(ContainerAnimationEventType type)
    {
        switch (type)
        {
            case ContainerAnimationEventType.ShowFinish:
                Finish(ref _onShowFinish);
                break;
            case ContainerAnimationEventType.HideFinish:
                EnableRoot(false);
                Finish(ref _onHideFinish);
                break;
        }
    }

    void Play(string state, bool skipToEnd) => Animator.Play(state, startProgress: skipToEnd ? 1 : 0);

    static void Finish(ref Action? callback)
    {
        Action? finishedCallback = callback;
        callback = null;
        finishedCallback?.Invoke();
    }
}
