using System.Diagnostics.CodeAnalysis;

namespace Mirevale.Progression.Campaign;

[NotBuilt]
public class CampaignManager : Component
{
    public static CampaignManager inst;

    public bool MapIsShown => false;

    public void Init() => inst = this;

    public void Tick()
    {
    }

    /// <summary>The step of a campaign that is played in this scene.</summary>
    public bool FindCampaignByScene(string sceneName, [NotNullWhen(true)] out CampaignInfo? campaign, [NotNullWhen(true)] out CampaignNodeInfo? node)
    {
        (campaign, node) = (null, null);
        return false;
    }

    /// <summary>Asks the player whether he gives the running level up, and tells what he answered.</summary>
    public void TryLeaveLevel(Action<bool> callback) => callback(false);

    /// <summary>A level was won, in a campaign or not.</summary>
    public void OnLevelCompleted()
    {
    }
}
