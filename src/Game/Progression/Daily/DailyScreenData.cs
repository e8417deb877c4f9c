namespace Mirevale.Progression.Daily;

public class DailyScreenData : IContainerData
{
    public DailyRemoteConfig Config = Game.Config<DailyRemoteConfig>();

    /// <summary>The index of the day whose reward the player receives. If the calendar is shorter, they get the first day's.</summary>
    public int CurrentIndex;

    public Action? OnClose;
}
