namespace Mirevale.Data.Records;

public class OtherData : SaveData
{
    public List<string> ExistingLevelIds = [];   // from the player's first start; all others are marked as new

    public bool AskedForReview;
    public bool QualityFromDeviceIsSet;
    public DateTime LastCollectDailyTime;
    public DateTime LastShowOrbelleGiftTime;
    public List<string> ReadNewsIds = [];
    public int RunStagesJumpedOk;   // good jumps at the end of a run; the first ones come with a tip
    public int WeaponsDrawn;   // the first ones come with a hint
    public int LaddersClimbed;   // jumps from high up on a ladder; the first ones come with a hint
}
