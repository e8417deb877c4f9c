namespace Mirevale.Gameplay.Cameras;

public partial class CameraFollow
{
    const float MinDuration = 0.001f;   // prevents division by zero
    const float LevelViewTransition = 1.2f;   // seconds to blend to the level view and back

    /// <summary>Whether the camera may look away to show deaths and hits. Callers have to check this themselves.</summary>
    public static bool EnemyAndDamageTempFollowEnabled = true;

    /// <summary>The easing curve for moving to another target and back, from 0 to 1.</summary>
    public Curve tempFollowCurve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));

    /// <summary>The level's camera moves, played one after another when the player starts.</summary>
    public List<TempFollowSettings> defaultTempFollows = [];

    public TempFollowSettings afterEnterZoneFollowSettings = new()
    {
        targetCamSize = 15,
        offset = new(4, 4),
        inTransitionTime = 0.2f,
        followTime = float.MaxValue,
    };

    TempFollowSettings? _currentRunningSettings;
    Routine? _temporaryFollowTask;

    /// <summary>The view that temporarily replaces the normal one, or null.</summary>
    CameraFollowArgs? _levelView;
    float _levelViewTime,   // seconds left
        _levelViewBlend;   // how far the level's view has been blended in, from 0 to 1

    float LevelViewWeight => tempFollowCurve.Evaluate(_levelViewBlend);

    /// <summary>Shows one of the level's own views for <paramref name="time"/> seconds (game time). Any other camera move takes precedence, and <see cref="StopTempFollow"/> ends the view early.</summary>
    public void ShowLevelView(CameraFollowArgs view, float time)
    {
        if (view != _levelView)
            (_levelView, _levelViewBlend) = (view, 0);
        _levelViewTime = LevelViewTransition + time;
    }

    /// <summary>Blends out the level view, if there is one.</summary>
    public void EndLevelView() => _levelViewTime = 0;

    /// <summary>Keeps the size of the level view, if there is one, but uses the normal offset.</summary>
    public void ResetLevelViewOffset()
    {
        if (_levelView != null)
            _levelView = _levelView with { WorldOffset = followOffset };
    }

    /// <summary>Follows another target for a while. Returns the settings, which can still be changed during the follow, or null if another temporary follow or a fixed view is active.</summary>
    public TempFollowSettings? TempFollow(TempFollowSettings settings)
    {
        if (_log.CanLog(Core.Logging.LogLevel.Debug))
            _log.Debug($"TempFollow (target - {(settings.target.Exists() ? settings.target.Path : "null")})");
        if (!TempTaskStoped() || _currentState != null)
            return null;
        _currentRunningSettings = settings with { target = settings.target ?? target };
        _temporaryFollowTask = Run(RunTempFollow(_currentRunningSettings));
        return _currentRunningSettings;
    }

    public void StopTempFollow()
    {
        _levelView = null;
        StopTempFollowOnly();
    }

    /// <summary>Stops the temporary follow immediately, but blends out the level view gradually. If the player returns to a stage with the same view, the camera then stays put.</summary>
    public void StopForCheckpointReturn()
    {
        _levelViewTime = 0;
        StopTempFollowOnly();
    }

    /// <summary>Stops the temporary follow but keeps the level view.</summary>
    public void StopTempFollowOnly()
    {
        _log.Debug("StopTempFollow");
        if (TempTaskStoped())
            return;
        _temporaryFollowTask!.Stop();
        ResetTargetSize();
    }

    /// <summary>Ends the temporary follow early, but still lets the camera return smoothly.</summary>
    public void EndTempFollow()
    {
        if (TempTaskStoped())
            return;
        _currentRunningSettings!.isOver = true;
        ResetTargetSize();
    }

    public bool TempTaskStoped() => _temporaryFollowTask is not { IsOver: false };

    /// <summary>Whether the camera is temporarily following something else. Endless follows don't count, because levels use them to show the player.</summary>
    public bool IsLookingAway => !TempTaskStoped() && _currentRunningSettings!.followTime < TempFollowSettings.Endless;

    public void AfterEnterZoneFollow(SceneObject target) => TempFollow(afterEnterZoneFollowSettings with { target = target });

    public void TempFollowPlayerOnEnter(SceneObject playerLimb) =>
        TempFollow(new() { target = playerLimb, targetCamSize = cam.Size, offset = followOffset, inTransitionTime = 0.2f });

    /// <summary>Plays the level's camera moves.</summary>
    public void OnStartRunning()
    {
        defaultTempFollows = LevelController.instance.cameraTempFollows;
        Run(PlayDefaultTempFollows());
    }

    IEnumerator<After> PlayDefaultTempFollows()
    {
        foreach (TempFollowSettings settings in defaultTempFollows)
        {
            TempFollow(settings with { target = target });
            yield return After.True(TempTaskStoped);
        }
    }

    /// <summary>Moves to the target, follows it, and returns. Ends early if the target is destroyed.</summary>
    IEnumerator<After> RunTempFollow(TempFollowSettings settings)
    {
        (Vector2 start, float startSize) = (Object.Position, cam.Size);
        if (settings.delayBeforeFollow > 0)
            yield return After.Seconds(settings.delayBeforeFollow);

        for (float t = 0; t <= 1 && !settings.isOver;)
        {
            if (IsTargetDestroyed(settings))
                yield break;
            t += GetDelta(settings) / MathF.Max(MinDuration, settings.inTransitionTime);
            float blend = Math.Clamp(tempFollowCurve.Evaluate(t), 0, 1);
            (Vector2 goal, float size) = GetView(settings);
            ApplyView(Vector2.Lerp(start, goal, blend), float.Lerp(startSize, size, blend));
            yield return After.Frame;
        }

        for (float t = 0; t <= 1 && !settings.isOver;)
        {
            if (IsTargetDestroyed(settings))
                yield break;
            t += GetDelta(settings) / MathF.Max(MinDuration, settings.followTime);
            (Vector2 goal, float size) = GetView(settings);
            ApplyView(Vector2.Lerp(Object.Position, goal, GetFollowRatio(GetDelta(settings))), size);
            yield return After.Frame;
        }

        float shownSize = cam.Size;
        for (float t = 0; t <= 1;)
        {
            if (IsTargetDestroyed(settings))
                yield break;
            t += GetDelta(settings) / MathF.Max(MinDuration, settings.outTransitionTime);
            float blend = Math.Clamp(tempFollowCurve.Evaluate(t), 0, 1), followRatio = GetFollowRatio(GetDelta(settings));
            (Vector2 goal, float size) = (GetFollowPosition(), Multiply(BlendWithLevelSize(targetCamSize)));
            if (HasFixedView)
                ((goal, size), followRatio) = (GetFollowView(), followRatio * blend);   // a fixed view stays in place, so the camera can ease in slowly without falling behind
            (goal, size) = WidenForLanding(settings, goal, float.Lerp(shownSize, size, blend));
            ApplyView(Vector2.Lerp(Object.Position, goal, followRatio), size);
            yield return After.Frame;
        }
        if (!settings.showsLanding)
            _framing.StartEasing(default, 0);   // the camera is already showing the right view
    }

    float BlendWithLevelSize(float size) => _levelView is { } view ? float.Lerp(size, view.CamSize, LevelViewWeight) : size;

    /// <summary>Applies a view unless a fixed one is active.</summary>
    void ApplyView(Vector2 middle, float size)
    {
        if (_currentState == null && !isLerpingCameraState)
            (Object.Position, cam.Size) = (middle, size);
    }

    (Vector2 Middle, float Size) GetView(TempFollowSettings settings) => WidenForLanding(settings, GetPositionFor(settings.target!, settings.offset), Multiply(settings.targetCamSize));

    (Vector2 Middle, float Size) WidenForLanding(TempFollowSettings settings, Vector2 middle, float size) =>
        settings.showsLanding ? _framing.FrameTarget(cam, settings.target!, (middle, size), PointOfInterest, AimDirection, Clock.Delta, _ground.LowestGround) : (middle, size);

    bool IsTargetDestroyed(TempFollowSettings settings)
    {
        if (settings.target.Exists())
            return false;
        StopTempFollow();
        return true;
    }

    static float GetDelta(TempFollowSettings settings) => settings.useTimeDelta ? Clock.Delta : Clock.RealDelta;

    [AtStart]
    static void Begin() => EnemyAndDamageTempFollowEnabled = true;
}
