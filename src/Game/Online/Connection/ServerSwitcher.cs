using Mirevale.Economy;

namespace Mirevale.Online.Connection;

/// <summary>How the player comes to another server. He hears before what stays behind.</summary>
static class ServerSwitcher
{
    /// <summary>False if he'd rather stay.</summary>
    public static Task<bool> ConfirmSwitch(string title) => MessageScreen.YesCancel(title, GetConfirmationText(), MFormat.Localize("Server.Go"));

    /// <summary>To one that has answered. Beyond his own network he may not want to be overheard.</summary>
    /// <param name="link">That he wants to follow there.</param>
    public static async Task SwitchTo(string address, string? link = null)
    {
        if (await ServerSearch.CanBeIntercepted(address)
            && !await MessageScreen.YesCancel(MFormat.Localize("Server.Overheard.Title"), MFormat.Localize("Server.Overheard"), MFormat.Localize("Server.GoAnyway")))
            return;
        await ServerChoice.SwitchTo(address);
        if (link != null)
            App.OpenRequests.Add(link);
    }

    /// <summary>If he agrees.</summary>
    public static async Task SwitchToOwnServer()
    {
        if (await ConfirmSwitch(MFormat.Localize("Server.HomeAgain")))
            await ServerChoice.SwitchTo(ServerEnvironment.own);
    }

    /// <summary>A guest leaves nothing there.</summary>
    static string GetConfirmationText()
    {
        string along = MFormat.Localize("Server.Along");
        return Game.Data.Player.LastOnlineId > PlayerModel.GuestId ? $"{along} {MFormat.Localize("Server.Waits", MFormat.Amount(EconomyManager.Inst.Get(CurrencyType.Coins).Amount))}" : along;
    }
}
