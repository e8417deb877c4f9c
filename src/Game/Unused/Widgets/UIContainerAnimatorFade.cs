using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Unused.Widgets;

public class UIContainerAnimatorFade : UIContainerAnimatorBase
{
    public UiGroup CanvasGroup;
    public float Duration = 0.15f;   // seconds, real time

    public override void Show(ContainerAnimationArgs args)
    {
        EnableRoot(true);
        Fade(1).Then(() => args.Callback?.Invoke());
    }

    public override void Hide(ContainerAnimationArgs args) => Fade(0).Then(() =>
    {
        EnableRoot(false);
        args.Callback?.Invoke();
    });

    Tween Fade(float alpha)
    {
        Tween.Stop(CanvasGroup);
        return CanvasGroup.TweenAlpha(alpha, Duration).InRealTime();
    }
}
