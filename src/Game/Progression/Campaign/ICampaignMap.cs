namespace Mirevale.Progression.Campaign;

/// <summary>The map where the player chooses their way through a campaign. Appears on top of the menu or the level that has just ended.</summary>
public interface ICampaignMap
{
    bool IsShown { get; }

    /// <summary>The progress in the campaign the map currently shows, or showed last.</summary>
    CampaignData? CampaignData { get; }

    void Setup(CampaignManager manager);

    /// <param name="isNew">Whether to explain the rules, because this is the player's first run.</param>
    void Show(CampaignData data, bool isNew);

    void Tick();

    /// <summary>Grants the reward of the current step and unlocks the next ones. Completing the last step wins the campaign.</summary>
    void CompleteCurrentStep();

    /// <summary>Hides the map, and shows the menu again if that is below it.</summary>
    void Close();

    void DisposeCampaign();
}
