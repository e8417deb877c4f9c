using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>Tracks where the player's figure lay still for the longest time, not counting stages.</summary>
sealed class LongestIdleTracker
{
    const float MinMovement = 0.7f;   // metres; a figure that moves less than this is lying still

    Vector2 _lastPosition, _longestPosition;
    double _lastMoveTime, _longestDuration;

    public override string ToString() => $"{_longestDuration:0.0} s at {_longestPosition.X:0}, {_longestPosition.Y:0}";

    /// <summary>Call this every frame.</summary>
    public void Update()
    {
        Vector2 position = SController.PlayerFigure?.GetCurrentRootT().Position ?? default;
        if (GameSystem.inst is not { IsPlaying: true } || LevelController.instance.CurrentStage.Value != null || Vector2.Distance(position, _lastPosition) > MinMovement)
            (_lastPosition, _lastMoveTime) = (position, Clock.Now);
        else if (Clock.Now - _lastMoveTime > _longestDuration)
            (_longestDuration, _longestPosition) = (Clock.Now - _lastMoveTime, _lastPosition);
    }
}
