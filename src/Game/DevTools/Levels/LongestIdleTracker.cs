using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>Where somebody lay longest while he played, on none of the stages.</summary>
sealed class LongestIdleTracker
{
    /// <summary>In metres: who has come further has stirred.</summary>
    const float MinMovement = 0.7f;

    Vector2 _lastPosition, _longestPosition;
    double _lastMoveTime, _longestDuration;

    public override string ToString() => $"{_longestDuration:0.0} s at {_longestPosition.X:0}, {_longestPosition.Y:0}";

    /// <summary>In each frame.</summary>
    public void Update()
    {
        Vector2 now = SController.PlayerFigure?.GetCurrentRootT().Position ?? default;
        if (GameSystem.inst is not { IsPlaying: true } || LevelController.instance.CurrentStage.Value != null || Vector2.Distance(now, _lastPosition) > MinMovement)
            (_lastPosition, _lastMoveTime) = (now, Clock.Now);
        else if (Clock.Now - _lastMoveTime > _longestDuration)
            (_longestDuration, _longestPosition) = (Clock.Now - _lastMoveTime, _lastPosition);
    }
}
