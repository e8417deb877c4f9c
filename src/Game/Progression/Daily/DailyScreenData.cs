namespace Mirevale.Progression.Daily;

public class DailyScreenData : IContainerData
{
    public DailyRemoteConfig Config = Game.Config<DailyRemoteConfig>();

    /// <summary>The index of the day whose reward the player receives. Beyond the end of the calendar, they get the first day's.</summary>
    public int CurrentIndex;

    public Action? OnClose;
}
