namespace Mirevale.Data.Records;

public class OnlineLevelData
{
    public string? FileId;
    public float BestTime;   // seconds
    public int Attempts;
    public int Wins;
    public List<MapProp> Props = [];   // placed by the player
}
