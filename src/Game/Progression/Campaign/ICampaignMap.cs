namespace Mirevale.Progression.Campaign;

/// <summary>The map on which the player chooses a path through a campaign. Appears on top of the menu or a level that has just ended.</summary>
public interface ICampaignMap
{
    bool IsShown { get; }

    /// <summary>The player's progress in the campaign on the map. Remains available after the map closes, until <see cref="DisposeCampaign"/> is called.</summary>
    CampaignData? CampaignData { get; }

    void Setup(CampaignManager manager);

    /// <param name="isNew">Whether this is the player's first run, so the map explains the rules.</param>
    void Show(CampaignData data, bool isNew);

    void Tick();

    /// <summary>Grants the reward of the current step and unlocks the next ones. Completing the last step wins the campaign.</summary>
    void CompleteCurrentStep();

    /// <summary>Hides the map. Shows the menu again if the map was opened from there.</summary>
    void Close();

    void DisposeCampaign();
}
