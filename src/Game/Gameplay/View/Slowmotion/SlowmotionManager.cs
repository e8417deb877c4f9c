using Korvo.Audio;

namespace Mirevale.Gameplay.View.Slowmotion;

/// <summary>Plays one slow motion at a time, in real time: a pause neither stops nor ends it.</summary>
public class SlowmotionManager : SinglentonComponent<SlowmotionManager>
{
    /// <summary>The share of the camera's effects, except in lessons.</summary>
    const float LevelEffectStrength = 0.3f;

    /// <summary>While it is false, nobody starts or stops one.</summary>
    public bool canStopSlowmotion = true;

    Routine? _currentSlowmotionTask;

    /// <summary>How fast time runs when it nearly stands still for the player to aim his jump.</summary>
    public static float AimTimeScale => GameSystem.Rules.Teaches ? 0.005f : 0.025f;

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

    /// <summary>Stops the slow motion, even one that its owner has locked.</summary>
    public void EndSlowmotion()
    {
        canStopSlowmotion = true;
        StopSlowmotion();
    }

    IEnumerator<After> Play(SlowmotionParams parameters)
    {
        CameraFollow camera = CameraFollow.inst!;
        float normalScale = Clock.BaseScale, slowScale = parameters.targetTimeScaleValue;
        float transitionIn = parameters.transitionInDuration / Math.Max(1, normalScale);   // who has cheated himself faster would be past his jump before it is slow
        try
        {
            state = SlowmotionState.transitionIn;
            camera.SetTargetSize(parameters.targetZoomOutValue * CameraFollow.defaultCamSize);
            camera.EnablePostProcess(true);
            camera.IgnoresSlowMotion = parameters.cameraIgnoresSlowmotion;
            PlaySound(parameters, ESnapshot.Slowmotion, transitionIn);
            float effects = GameSystem.Rules.Teaches ? 1 : LevelEffectStrength;
            float reached = 0;
            for (double began = Clock.RealNow; Clock.RealNow < began + transitionIn && !IsOver(parameters);)
            {
                reached = parameters.transitionCurve.At((float)(Clock.RealNow - began) / transitionIn);
                Slow(reached);
                SetEffects(camera, parameters, effects * reached);
                yield return After.Frame;
            }

            if (!IsOver(parameters))
            {
                state = SlowmotionState.duration;
                for (Slow(reached = 1); parameters.GetTimeScale != null && !IsOver(parameters); Slow(reached))
                    yield return After.Frame;
                yield return parameters.eventController is { } isOver ? After.True(isOver) : After.RealSeconds(parameters.targetTimeScaleDuration);
            }

            state = SlowmotionState.transitionOut;
            PlaySound(parameters, ESnapshot.Default, parameters.transitionOutDuration);
            for (double began = Clock.RealNow; Clock.RealNow < began + parameters.transitionOutDuration;)
            {
                float blend = reached * parameters.transitionCurve.At(1 - (float)(Clock.RealNow - began) / parameters.transitionOutDuration);
                Slow(blend);
                SetEffects(camera, parameters, blend);   // in full: time tears loose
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

    /// <summary>It may be over before time is as slow as it was to become.</summary>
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
