using Mirevale.Data.Records;

namespace Mirevale.Data.Saving;

/// <summary>The player's progress.</summary>
public class DataContainer_Game : DataContainer
{
    public PlayerData Player = new();
    public MetaData Meta = new();
    public StoreData Store = new();
    public SettingsData Settings = new();
    public InventoryData Inventory = new();
    public StatsData Stats = new();
    public GameplayData Gameplay = new();
    public OtherData Other = new();
    public MissionsData Missions = new();
    public ContentData Content = new();

    /// <summary>Playing on loses none: a save with fewer isn't simply newer.</summary>
    public int CountWins() => Gameplay.Levels.Sum(static level => level.Wins);

    /// <summary>The tutorial, which everybody wins, doesn't count.</summary>
    public bool HasWins() => Gameplay.Levels.Exists(static level => level is { Wins: > 0, Id: not Game.TutorialScene }) || Gameplay.OnlineLevels.Exists(static level => level.Wins > 0);
}
