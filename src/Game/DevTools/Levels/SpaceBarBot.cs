using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.DevTools.Levels;

/// <summary>Plays a level by pressing the space bar at random, and records when this had no effect for too long.</summary>
sealed class SpaceBarBot(string level, int seed)
{
    const double MaxIdleTime = 2;   // seconds (real time); any longer, and players think the game has frozen
    const float MinMovement = 0.25f;   // metres; a figure that moves farther is in motion, and controlled with other keys

    readonly Random _random = new(seed);
    readonly List<ButtonKey> _keys = [];
    readonly List<string> _idlePeriods = [];
    bool _isSpaceBarDown;
    double _nextToggleTime, _lastResponseTime;
    Vector2 _lastPosition;

    static bool IsPlaying => Game.gameMode is { IsRunning: true } && GameSystem.inst.Exists();

    /// <summary>Returns a description of each period without any response: how long it was, where the figure was, and what was going on.</summary>
    public async Task<IReadOnlyList<string>> Play(double seconds)
    {
        for (double end = Clock.RealNow + seconds; Clock.RealNow < end;)
        {
            if (!IsPlaying || Game.CurrentSceneName != level)
            {
                await Game.LoadLevel(level);
                await After.True(static () => IsPlaying);
                _lastResponseTime = Clock.RealNow;
            }
            Tap();
            await After.Frame;
            if (IsPlaying)
                TrackResponse();
        }
        Press(false);
        return _idlePeriods;
    }

    void Tap()
    {
        if (Clock.RealNow < _nextToggleTime)
            return;
        Press(!_isSpaceBarDown);
        _nextToggleTime = Clock.RealNow + 0.05 + _random.NextDouble() * (_isSpaceBarDown ? 1.2 : 0.8);
    }

    void Press(bool isDown) => Input.Queue.SetKey(InputSystem.GetBoundKey(InputAction.Shoot), _isSpaceBarDown = isDown);

    void TrackResponse()
    {
        Vector2 position = SPlayer.instance.controller.GetCurrentRootT().Position;
        if (Vector2.Distance(position, _lastPosition) <= MinMovement && !IsSpaceBarUsed())
            return;
        if (Clock.RealNow > _lastResponseTime + MaxIdleTime)
            _idlePeriods.Add($"{Clock.RealNow - _lastResponseTime:0.0} s at {_lastPosition.X:0.0}, {_lastPosition.Y:0.0}: {GameSystem.inst.State}, {SPlayer.instance.controller.State.Value}, {LevelController.instance.CheckpointStage.Value?.Object.Name}");
        (_lastPosition, _lastResponseTime) = (position, Clock.RealNow);
    }

    /// <summary>Returns whether the space bar currently has any effect, e.g. choosing the direction of a jump.</summary>
    bool IsSpaceBarUsed()
    {
        Scenes.All(_keys);
        return GameSystem.inst.CanTryAgain || LevelController.instance.CurrentStage.Value is RunStageController { RunState.Value: RunStageController.RunStageState.IsInZone }
            || _keys.Exists(static key => key is { Action: InputAction.Shoot, Enabled: true, CanPress: true });
    }
}
