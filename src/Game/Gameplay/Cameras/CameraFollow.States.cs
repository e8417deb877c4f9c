namespace Mirevale.Gameplay.Cameras;

public partial class CameraFollow
{
    /// <summary>Fixed views that can be selected by index.</summary>
    public CameraState[] states = [];
    public CameraStateTransition defaultTransition = new();

    CameraState? _currentState;
    Routine? _transition;

    /// <summary>The view size before the camera switched to a fixed view.</summary>
    float _lastFollowSize;

    /// <summary>The current view, without the zoom cheat.</summary>
    public CameraState View => new() { center = Object.Position, size = cam.Size / CamSizeMultiplier };

    bool isLerpingCameraState => _transition is { IsOver: false };

    /// <summary>Moves to a fixed view and stays there until <see cref="ReturnFromCameraState"/> is called.</summary>
    public void SetCameraState(CameraState state, CameraStateTransition? transition = null)
    {
        if (_currentState == null)
            _lastFollowSize = cam.Size;
        _currentState = state;
        StartTransition(state.center, Multiply(state.size), transition);
    }

    public void SetCameraState(int stateID, CameraStateTransition? transition = null) => SetCameraState(states[stateID], transition);

    /// <summary>Moves back to the target. Returns false if the camera is still moving to or from a fixed view.</summary>
    public bool ReturnFromCameraState(CameraStateTransition? transition = null)
    {
        if (isLerpingCameraState)
            return false;
        _currentState = null;
        StartTransition(_currentRunningSettings is { target: { } followed } settings && !TempTaskStoped() ? GetPositionFor(followed, settings.offset) : GetFollowPosition(), _lastFollowSize, transition);
        return true;
    }

    /// <summary>Ends the fixed view without moving the camera.</summary>
    public void LeaveCameraState()
    {
        _transition?.Stop();
        _currentState = null;
    }

    void StartTransition(Vector2 goal, float size, CameraStateTransition? transition)
    {
        _transition?.Stop();
        _transition = Run(RunTransition(goal, size, transition ?? defaultTransition));
    }

    IEnumerator<After> RunTransition(Vector2 goal, float size, CameraStateTransition transition)
    {
        Vector2 start = Object.Position;
        float startSize = cam.Size;
        for (float t = 0; t <= 1;)
        {
            t += (useTimeDelta ? Clock.Delta : 1) / MathF.Max(MinDuration, transition.time);
            float blend = transition.curve.Evaluate(t);
            Object.Position = Vector2.Lerp(start, goal, blend);
            cam.Size = float.Lerp(startSize, size, blend);
            yield return After.Frame;
        }
    }
}
