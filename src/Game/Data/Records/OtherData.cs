namespace Mirevale.Data.Records;

public class OtherData : SaveData
{
    /// <summary>The levels of the player's first start: all others are new to him.</summary>
    public List<string> ExistingLevelIds = [];

    public bool AskedForReview;
    public bool QualityFromDeviceIsSet;
    public DateTime LastCollectDailyTime;
    public DateTime LastShowOrbelleGiftTime;
    public List<string> ReadNewsIds = [];

    /// <summary>Good jumps out of a run; the first ones come with a tip.</summary>
    public int RunStagesJumpedOk;

    /// <summary>Weapons drawn; the first ones come with a hint.</summary>
    public int WeaponsDrawn;

    /// <summary>Jumps from further up a ladder than its foot; until the first ones he is told to climb.</summary>
    public int LaddersClimbed;
}
