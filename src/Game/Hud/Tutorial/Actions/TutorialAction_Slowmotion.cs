using Mirevale.Gameplay.View.Slowmotion;

namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Nearly stops time until another one lets it go on.</summary>
public class TutorialAction_Slowmotion : TutorialAction
{
    const float Transition = 0.5f, LongEnough = 1000;

    public bool EnableSlowmotion;

    public override After? Execute()
    {
        SlowmotionManager.instance.EndSlowmotion();
        if (EnableSlowmotion)
            SlowmotionManager.instance.CreateSlowmotion(new()
            {
                targetTimeScaleValue = SlowmotionManager.AimTimeScale,
                transitionInDuration = Transition,
                targetTimeScaleDuration = LongEnough,
                transitionOutDuration = Transition,
            });
        return null;
    }
}
