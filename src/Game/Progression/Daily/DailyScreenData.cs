namespace Mirevale.Progression.Daily;

public class DailyScreenData : IContainerData
{
    public DailyRemoteConfig Config = Game.Config<DailyRemoteConfig>();

    /// <summary>The day whose reward the player receives. Falls back to the first day if the calendar is shorter.</summary>
    public int CurrentIndex;

    public Action? OnClose;
}
