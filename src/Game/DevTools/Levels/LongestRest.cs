using Mirevale.Gameplay;

namespace Mirevale.DevTools.Levels;

/// <summary>Where somebody lay longest while he played, on none of the stages.</summary>
sealed class LongestRest
{
    /// <summary>In metres: who has come further has stirred.</summary>
    const float Stir = 0.7f;

    Vector2 _place, _longest;
    double _since, _seconds;

    public override string ToString() => $"{_seconds:0.0} s at {_longest.X:0}, {_longest.Y:0}";

    /// <summary>In each frame.</summary>
    public void Look()
    {
        Vector2 now = SController.Played?.GetCurrentRootT().Position ?? default;
        if (GameSystem.inst is not { IsPlaying: true } || LevelController.instance.CurrentStage.Value != null || Vector2.Distance(now, _place) > Stir)
            (_place, _since) = (now, Clock.Now);
        else if (Clock.Now - _since > _seconds)
            (_seconds, _longest) = (Clock.Now - _since, _place);
    }
}
