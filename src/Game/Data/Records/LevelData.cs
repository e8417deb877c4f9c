using Mirevale.LevelObjects.Items;

namespace Mirevale.Data.Records;

public class LevelData
{
    public string? Id;
    public MapLockState State;
    public int Wins;
    public int Starts;
    public float BestTime = -1;   // seconds; -1 if the player hasn't completed the level
    public int BestStars;   // 0 to 3
    public List<MapItemData> MapItems = [];
    public List<MapProp> Props = [];   // placed by the player
}
