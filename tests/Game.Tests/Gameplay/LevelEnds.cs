using Mirevale.Services.Analytics;

namespace Mirevale.Tests.Gameplay;

/// <summary>Stands in for the analytics while it lives, and writes down the result of every "Level_End".</summary>
sealed class LevelEnds : Analytics_Dummy, IAnalytics, IDisposable
{
    readonly IAnalytics _before = Game.Analytics;

    public LevelEnds() => Game.Analytics = this;

    public List<string> Results { get; } = [];

    public void Dispose() => Game.Analytics = _before;

    void IAnalytics.LogEventFromParameters(string eventName, params StatisticsParam[] parameters)
    {
        if (eventName == "Level_End")
            Results.Add($"{parameters.Single(static parameter => parameter.Name == "LevelResult").Value}");
    }
}
