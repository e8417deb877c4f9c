namespace Mirevale.Data.Records;

public class OnlineLevelData
{
    public string? FileId;

    /// <summary>In seconds.</summary>
    public float BestTime;

    public int Attempts;
    public int Wins;

    /// <summary>What the player put into it.</summary>
    public List<MapProp> Props = [];
}
