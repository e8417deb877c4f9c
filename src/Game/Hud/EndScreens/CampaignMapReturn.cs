using Mirevale.Progression.Campaign;

namespace Mirevale.Hud.EndScreens;

/// <summary>Returns to the campaign map after a win or a loss.</summary>
static class CampaignMapReturn
{
    /// <summary>Closes the end screen and shows the campaign map. This isn't a coroutine, because closing the screen would stop it.</summary>
    /// <param name="delay">How long the end screen stays open, in seconds (real time).</param>
    /// <returns>False if something else closed the end screen first, e.g. opening a friend's map.</returns>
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
