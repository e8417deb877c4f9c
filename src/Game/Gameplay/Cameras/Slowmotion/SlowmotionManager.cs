using Korvo.Audio;

namespace Mirevale.Gameplay.Cameras.Slowmotion;

/// <summary>Plays one slow motion at a time. Runs in real time, even during pauses.</summary>
public class SlowmotionManager : SinglentonComponent<SlowmotionManager>
{
    /// <summary>The strength of the camera effects outside of tutorials.</summary>
    const float LevelEffectStrength = 0.3f;

    /// <summary>While false, slow motions can't be started, and only <see cref="EndSlowmotion"/> can stop them.</summary>
    public bool canStopSlowmotion = true;

    Routine? _currentSlowmotionTask;

    /// <summary>The time scale while the player is aiming a jump.</summary>
    public static float AimTimeScale => GameSystem.Rules.IsTutorial ? 0.005f : 0.025f;

    public SlowmotionState state { get; private set; }

    public void CreateSlowmotion(SlowmotionParams parameters)
    {
        if (canStopSlowmotion && state == SlowmotionState.none)
            _currentSlowmotionTask = Run(Play(parameters));
    }

    public void StopSlowmotion()
    {
        if (canStopSlowmotion)
            _currentSlowmotionTask?.Stop();
    }

    /// <summary>Stops the slow motion, even if it is locked.</summary>
    public void EndSlowmotion()
    {
        canStopSlowmotion = true;
        StopSlowmotion();
    }

    IEnumerator<After> Play(SlowmotionParams parameters)
    {
        CameraFollow camera = CameraFollow.inst!;
        float normalScale = Clock.BaseScale, slowScale = parameters.targetTimeScaleValue;
        float transitionIn = parameters.transitionInDuration / Math.Max(1, normalScale);   // shorter with the time scale cheat; otherwise, the player would jump before time has slowed down
        try
        {
            state = SlowmotionState.transitionIn;
            camera.SetTargetSize(parameters.targetZoomOutValue * CameraFollow.defaultCamSize);
            camera.EnablePostProcess(true);
            camera.IgnoresSlowMotion = parameters.cameraIgnoresSlowmotion;
            PlaySound(parameters, ESnapshot.Slowmotion, transitionIn);
            float effects = GameSystem.Rules.IsTutorial ? 1 : LevelEffectStrength;
            float startBlend = 0;
            for (double startTime = Clock.RealNow; Clock.RealNow < startTime + transitionIn && !IsOver(parameters);)
            {
                startBlend = parameters.transitionCurve.Evaluate((float)(Clock.RealNow - startTime) / transitionIn);
                Slow(startBlend);
                SetEffects(camera, parameters, effects * startBlend);
                yield return After.Frame;
            }

            if (!IsOver(parameters))
            {
                state = SlowmotionState.duration;
                for (Slow(startBlend = 1); parameters.GetTimeScale != null && !IsOver(parameters); Slow(startBlend))
                    yield return After.Frame;
                yield return parameters.eventController is { } isOver ? After.True(isOver) : After.RealSeconds(parameters.targetTimeScaleDuration);
            }

            state = SlowmotionState.transitionOut;
            PlaySound(parameters, ESnapshot.Default, parameters.transitionOutDuration);
            for (double startTime = Clock.RealNow; Clock.RealNow < startTime + parameters.transitionOutDuration;)
            {
                float blend = startBlend * parameters.transitionCurve.Evaluate(1 - (float)(Clock.RealNow - startTime) / parameters.transitionOutDuration);
                Slow(blend);
                SetEffects(camera, parameters, blend);   // at full strength, to emphasise that time is speeding up again
                yield return After.Frame;
            }
        }
        finally
        {
            End(camera);
        }

        void Slow(float blend)
        {
            if (parameters.GetTimeScale is { } getTimeScale && !IsOver(parameters))
                slowScale = getTimeScale();
            Clock.SlowMotionScale = float.Lerp(normalScale, slowScale, Math.Clamp(blend, 0, 1));
            camera.SetShade(parameters.targetShadeValue * blend);
        }
    }

    /// <summary>Returns whether the slow motion's own condition has ended it, which can happen before the transition is complete.</summary>
    static bool IsOver(SlowmotionParams parameters) => parameters.eventController?.Invoke() == true;

    void End(CameraFollow camera)
    {
        state = SlowmotionState.none;
        Clock.SlowMotionScale = null;
        AudioManager.Instance.TransitionTo(ESnapshot.Default, 0);
        if (!camera.Exists())
            return;
        camera.ResetTargetSize();
        camera.ClearEffects();
        camera.EnablePostProcess(false);
        camera.IgnoresSlowMotion = false;
    }

    static void SetEffects(CameraFollow camera, SlowmotionParams parameters, float strength)
    {
        camera.SetFisheye(parameters.targetFisheyeValue * strength);
        camera.SetGrayscale(parameters.targetGrayscaleValue * strength);
        camera.SetVignette(parameters.targetVignetteValue * strength);
        camera.SetChromaticAberration(parameters.targetChromaticAberrationValue * strength);
    }

    static void PlaySound(SlowmotionParams parameters, ESnapshot mix, float seconds)
    {
        if (!parameters.useSound)
            return;
        AudioManager.Instance.TransitionTo(mix, seconds);
        UIMisc.Instance.PlaySlowmoSound(mix == ESnapshot.Slowmotion);
    }
}
