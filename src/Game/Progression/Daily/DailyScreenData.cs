namespace Mirevale.Progression.Daily;

public class DailyScreenData : IContainerData
{
    public DailyRemoteConfig Config = Game.Config<DailyRemoteConfig>();

    /// <summary>The index of the day whose reward the player receives. If it's beyond the end of the calendar, they receive the first day's reward.</summary>
    public int CurrentIndex;

    public Action? OnClose;
}
