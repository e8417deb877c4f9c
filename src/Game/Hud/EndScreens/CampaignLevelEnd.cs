using Mirevale.Progression.Campaign;

namespace Mirevale.Hud.EndScreens;

/// <summary>Returns to the campaign map after a level, won or lost.</summary>
static class CampaignLevelEnd
{
    /// <summary>Closes the end screen and shows the campaign map. Doesn't run as a coroutine, because closing the screen would stop it.</summary>
    /// <param name="delay">In seconds (real time).</param>
    /// <returns>False if the end screen has been closed in the meantime, e.g. because a friend's map was opened.</returns>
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
