using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Slows time almost to a standstill, or returns it to normal.</summary>
public class TutorialAction_Slowmotion : TutorialAction
{
    const float TransitionTime = 0.5f, MaxDuration = 1000;   // seconds, real time

    public bool EnableSlowmotion;

    public override After? Execute()
    {
        SlowmotionManager.instance.EndSlowmotion();
        if (EnableSlowmotion)
            SlowmotionManager.instance.CreateSlowmotion(new()
            {
                targetTimeScaleValue = SlowmotionManager.AimTimeScale,
                transitionInDuration = TransitionTime,
                targetTimeScaleDuration = MaxDuration,
                transitionOutDuration = TransitionTime,
            });
        return null;
    }
}
