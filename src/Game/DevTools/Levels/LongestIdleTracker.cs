using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>Tracks where the player's figure lay still for the longest time, not counting stages.</summary>
sealed class LongestIdleTracker
{
    const float MinMovement = 0.7f;   // metres; a figure that moves less than this is lying still

    Vector2 _lastPosition, _longestIdlePosition;
    double _lastMoveTime, _longestIdleTime;

    public override string ToString() => $"{_longestIdleTime:0.0} s at {_longestIdlePosition.X:0}, {_longestIdlePosition.Y:0}";

    /// <summary>Checks whether the figure is lying still. Call this every frame.</summary>
    public void Update()
    {
        Vector2 position = SController.PlayerFigure?.GetCurrentRootT().Position ?? default;
        if (GameSystem.inst is not { IsPlaying: true } || LevelController.instance.CurrentStage.Value != null || Vector2.Distance(position, _lastPosition) > MinMovement)
            (_lastPosition, _lastMoveTime) = (position, Clock.Now);
        else if (Clock.Now - _lastMoveTime > _longestIdleTime)
            (_longestIdleTime, _longestIdlePosition) = (Clock.Now - _lastMoveTime, _lastPosition);
    }
}
