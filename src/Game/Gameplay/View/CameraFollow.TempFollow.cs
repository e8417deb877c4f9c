namespace Mirevale.Gameplay.View;

public partial class CameraFollow
{
    /// <summary>Times are divided by, so none may be 0.</summary>
    const float MinDuration = 0.001f;

    /// <summary>In seconds, to the level's own view.</summary>
    const float LevelViewTransition = 1.2f;

    /// <summary>Whoever has it look closely at a death or a hit asks this first.</summary>
    public static bool EnemyAndDamageTempFollowEnabled = true;

    /// <summary>How it goes to another target and back, from 0 to 1.</summary>
    public Curve tempFollowCurve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));

    /// <summary>The level's own looks around, one after the other, when the player starts.</summary>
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

    /// <summary>In place of the usual view, for how long, and how much of it is seen by now.</summary>
    CameraFollowArgs? _levelView;
    float _levelViewTime, _levelViewBlend;

    float LevelViewWeight => tempFollowCurve.At(_levelViewBlend);

    /// <summary>The level's own view, for so many seconds of the game. Unlike a look at something else it gives way to any other, and shakes. What stops that stops it too.</summary>
    public void ShowLevelView(CameraFollowArgs view, float time)
    {
        if (view != _levelView)
            (_levelView, _levelViewBlend) = (view, 0);
        _levelViewTime = LevelViewTransition + time;
    }

    /// <summary>If the level's own view is still there, it ends.</summary>
    public void EndLevelView() => _levelViewTime = 0;

    /// <summary>One at a time, and none while the camera is in a fixed state: another is dropped. What it gives can still be changed while the look lasts.</summary>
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

    /// <summary>The same, but the level's own view only fades: whoever is brought back to its start is shown it anew, and the camera can stay where it is.</summary>
    public void StopForCheckpointReturn()
    {
        _levelViewTime = 0;
        StopTempFollowOnly();
    }

    /// <summary>The level's own view stays.</summary>
    public void StopTempFollowOnly()
    {
        _log.Debug("StopTempFollow");
        if (TempTaskStoped())
            return;
        _temporaryFollowTask!.Stop();
        ResetTargetSize();
    }

    /// <summary>It goes back now, in the time that it takes for that.</summary>
    public void EndTempFollow()
    {
        if (TempTaskStoped())
            return;
        _currentRunningSettings!.isOver = true;
        ResetTargetSize();
    }

    public bool TempTaskStoped() => _temporaryFollowTask is not { IsOver: false };

    /// <summary>At something else for a while. A look without an end is how the level shows him.</summary>
    public bool IsLookingAway => !TempTaskStoped() && _currentRunningSettings!.followTime < TempFollowSettings.Endless;

    public void AfterEnterZoneFollow(SceneObject target) => TempFollow(afterEnterZoneFollowSettings with { target = target });

    public void TempFollowPlayerOnEnter(SceneObject playerLimb) =>
        TempFollow(new() { target = playerLimb, targetCamSize = cam.Size, offset = followOffset, inTransitionTime = 0.2f });

    /// <summary>Plays the level's own looks around.</summary>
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

    /// <summary>Goes there, stays with it, and comes back. If its target is gone, it ends.</summary>
    IEnumerator<After> RunTempFollow(TempFollowSettings settings)
    {
        (Vector2 start, float startSize) = (Object.Position, cam.Size);
        if (settings.delayBeforeFollow > 0)
            yield return After.Seconds(settings.delayBeforeFollow);

        for (float t = 0; t <= 1 && !settings.isOver;)
        {
            if (IsTargetGone(settings))
                yield break;
            t += GetDelta(settings) / MathF.Max(MinDuration, settings.inTransitionTime);
            float blend = Math.Clamp(tempFollowCurve.At(t), 0, 1);
            (Vector2 goal, float size) = GetView(settings);
            Show(Vector2.Lerp(start, goal, blend), float.Lerp(startSize, size, blend));
            yield return After.Frame;
        }

        for (float t = 0; t <= 1 && !settings.isOver;)
        {
            if (IsTargetGone(settings))
                yield break;
            t += GetDelta(settings) / MathF.Max(MinDuration, settings.followTime);
            (Vector2 goal, float size) = GetView(settings);
            Show(Vector2.Lerp(Object.Position, goal, GetFollowRatio(GetDelta(settings))), size);
            yield return After.Frame;
        }

        float shownSize = cam.Size;
        for (float t = 0; t <= 1;)
        {
            if (IsTargetGone(settings))
                yield break;
            t += GetDelta(settings) / MathF.Max(MinDuration, settings.outTransitionTime);
            float blend = Math.Clamp(tempFollowCurve.At(t), 0, 1), followRatio = GetFollowRatio(GetDelta(settings));
            (Vector2 goal, float size) = (GetFollowPosition(), Multiply(BlendWithLevelSize(targetCamSize)));
            if (HasFixedView)
                ((goal, size), followRatio) = (GetFollowView(), followRatio * blend);   // which may wait
            (goal, size) = WidenForLanding(settings, goal, float.Lerp(shownSize, size, blend));
            Show(Vector2.Lerp(Object.Position, goal, followRatio), size);
            yield return After.Frame;
        }
        if (!settings.showsLanding)
            _framing.StartFrom(default, 0);   // it is there already
    }

    float BlendWithLevelSize(float size) => _levelView is { } view ? float.Lerp(size, view.CamSize, LevelViewWeight) : size;

    /// <summary>A fixed view goes first.</summary>
    void Show(Vector2 middle, float size)
    {
        if (_currentState == null && !isLerpingCameraState)
            (Object.Position, cam.Size) = (middle, size);
    }

    (Vector2 Middle, float Size) GetView(TempFollowSettings settings) => WidenForLanding(settings, GetPositionFor(settings.target!, settings.offset), Multiply(settings.targetCamSize));

    (Vector2 Middle, float Size) WidenForLanding(TempFollowSettings settings, Vector2 middle, float size) =>
        settings.showsLanding ? _framing.Frame(cam, settings.target!, (middle, size), PointOfInterest, AimDirection, Clock.Delta) : (middle, size);

    bool IsTargetGone(TempFollowSettings settings)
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
