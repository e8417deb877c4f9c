using Mirevale.Progression.Campaign;

namespace Mirevale.Hud.EndScreens;

/// <summary>The way on from a level of a campaign, won or lost: back to its map.</summary>
static class CampaignLevelEnd
{
    /// <summary>Once it opens the map it outlives the screen.</summary>
    /// <param name="screen">Closes for the map.</param>
    /// <param name="delay">In real seconds.</param>
    /// <returns>False if a friend's map has begun meanwhile.</returns>
    public static async Task<bool> ShowMap(UIContainer screen, float delay)
    {
        await After.RealSeconds(delay);
        if (!screen.IsOpen)
            return false;
        GameplayUI.inst.Show(false);
        screen.Hide();
        await CampaignManager.inst.ShowCurrentCampaign();
        return true;
    }
}
