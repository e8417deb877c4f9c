namespace Mirevale.Gameplay.View;

public partial class CameraFollow
{
    /// <summary>Fixed views that others name by their number.</summary>
    public CameraState[] states = [];
    public CameraStateTransition defaultTransition = new();

    CameraState? _currentState;
    Routine? _flight;

    /// <summary>Of the camera, before it went into the first of its fixed views.</summary>
    float _lastFollowSize;

    /// <summary>As it is now.</summary>
    public CameraState View => new() { center = Object.Position, size = cam.Size / CamSizeMultiplier };

    bool isLerpingCameraState => _flight is { IsOver: false };

    /// <summary>Flies to a fixed view and stays there until it is told to return.</summary>
    public void SetCameraState(CameraState state, CameraStateTransition? transition = null)
    {
        if (_currentState == null)
            _lastFollowSize = cam.Size;
        _currentState = state;
        FlyTo(state.center, Multiply(state.size), transition);
    }

    public void SetCameraState(int stateID, CameraStateTransition? transition = null) => SetCameraState(states[stateID], transition);

    /// <summary>Follows whom it followed before. False while it is still on its way.</summary>
    public bool ReturnFromCameraState(CameraStateTransition? transition = null)
    {
        if (isLerpingCameraState)
            return false;
        _currentState = null;
        FlyTo(_currentRunningSettings is { target: { } seen } look && !TempTaskStoped() ? GoalAt(seen, look.offset) : OwnGoal(), _lastFollowSize, transition);
        return true;
    }

    /// <summary>It stays there until somebody shows it something else.</summary>
    public void LeaveCameraState()
    {
        _flight?.Stop();
        _currentState = null;
    }

    void FlyTo(Vector2 goal, float size, CameraStateTransition? transition)
    {
        _flight?.Stop();
        _flight = Run(Fly(goal, size, transition ?? defaultTransition));
    }

    IEnumerator<After> Fly(Vector2 goal, float size, CameraStateTransition transition)
    {
        Vector2 start = Object.Position;
        float startSize = cam.Size;
        for (float t = 0; t <= 1;)
        {
            t += (useTimeDelta ? Clock.Delta : 1) / MathF.Max(ShortestTime, transition.time);
            float share = transition.curve.At(t);
            Object.Position = Vector2.Lerp(start, goal, share);
            cam.Size = float.Lerp(startSize, size, share);
            yield return After.Frame;
        }
    }
}
