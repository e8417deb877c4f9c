namespace Mirevale.Progression.Campaign;

/// <summary>Where the player sees a campaign and chooses his way. It lies over the menu or over the level that has just ended.</summary>
public interface ICampaignMap
{
    bool IsShown { get; }

    /// <summary>Of the campaign that is shown, or was shown last.</summary>
    CampaignData? CampaignData { get; }

    void Setup(CampaignManager manager);

    /// <param name="isNew">He has never played it, and reads its rules first.</param>
    void Show(CampaignData data, bool isNew);

    void Tick();

    /// <summary>Pays what the step gives, and opens what comes next. Behind the last step the campaign is won.</summary>
    void CompleteCurrentStep();

    /// <summary>Gives way to the menu, if that lies below.</summary>
    void Leave();

    void DisposeCampaign();
}
