using Mirevale.Services.Analytics;

namespace Mirevale.Tests.Gameplay;

/// <summary>Replaces the analytics while it exists, and records the result of every "Level_End" event.</summary>
sealed class LevelEndRecorder : Analytics_Dummy, IAnalytics, IDisposable
{
    readonly IAnalytics _previous = Game.Analytics;

    public LevelEndRecorder() => Game.Analytics = this;

    public List<string> Results { get; } = [];

    public void Dispose() => Game.Analytics = _previous;

    void IAnalytics.LogEventFromParameters(string eventName, params StatisticsParam[] parameters)
    {
        if (eventName == "Level_End")
            Results.Add($"{parameters.Single(static parameter => parameter.Name == "LevelResult").Value}");
    }
}
