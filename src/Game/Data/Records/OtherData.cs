namespace Mirevale.Data.Records;

public class OtherData : SaveData
{
    public List<string> ExistingLevelIds = [];   // levels that existed when the player first launched the game; newer ones are marked as new
    public bool AskedForReview;
    public bool QualityFromDeviceIsSet;
    public DateTime LastCollectDailyTime;
    public DateTime LastShowOrbelleGiftTime;
    public List<string> ReadNewsIds = [];
    public int RunStagesJumpedOk;   // run-ups started at a good speed; the first few show a hint
    public int WeaponsDrawn;   // how many times the player has drawn a weapon; the first few times show a hint
    public int LaddersClimbed;   // jumps from high up on a ladder; the first few show a hint
}
