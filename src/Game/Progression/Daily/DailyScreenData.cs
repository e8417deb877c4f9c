namespace Mirevale.Progression.Daily;

public class DailyScreenData : IContainerData
{
    /// <summary>The calendar.</summary>
    public DailyRemoteConfig Config = Game.Config<DailyRemoteConfig>();

    /// <summary>The day whose present is given; the first if the calendar doesn't have it.</summary>
    public int CurrentIndex;

    public Action? OnClose;
}
