using Mirevale.LevelObjects.Items;

namespace Mirevale.Data.Records;

public class LevelData
{
    public string? Id;
    public MapLockState State;
    public int Wins;
    public int Starts;

    /// <summary>In seconds; -1 until it is completed.</summary>
    public float BestTime = -1;

    /// <summary>From 0 to 3.</summary>
    public int BestStars;

    public List<MapItemData> MapItems = [];

    /// <summary>What the player put into it.</summary>
    public List<MapProp> Props = [];
}
