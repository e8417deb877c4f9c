namespace Mirevale.Progression.Campaign;

[NotBuilt]
public class CampaignManager : Component
{
    public static CampaignManager inst;

    public void Init() => inst = this;

    public void Tick()
    {
    }

    /// <summary>Of any kind.</summary>
    public void OnLevelCompleted()
    {
    }
}
