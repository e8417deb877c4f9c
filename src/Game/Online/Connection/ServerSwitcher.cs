using Mirevale.Economy;

namespace Mirevale.Online.Connection;

/// <summary>Asks the player before switching to another server.</summary>
static class ServerSwitcher
{
    /// <summary>Tells the player what they would leave behind, and returns whether they still want to switch.</summary>
    public static Task<bool> ConfirmSwitch(string title) => MessageScreen.YesCancel(title, GetConfirmationText(), MFormat.Localize("Server.Go"));

    /// <summary>Switches to a server. If the connection could be intercepted, asks the player first.</summary>
    /// <param name="link">A link to open after the switch.</param>
    public static async Task SwitchTo(string address, string? link = null)
    {
        if (await ServerSearch.CanBeIntercepted(address)
            && !await MessageScreen.YesCancel(MFormat.Localize("Server.Overheard.Title"), MFormat.Localize("Server.Overheard"), MFormat.Localize("Server.GoAnyway")))
            return;
        await ServerChoice.SwitchTo(address);
        if (link != null)
            App.OpenRequests.Add(link);
    }

    /// <summary>Returns to the player's own server if they confirm it.</summary>
    public static async Task SwitchToOwnServer()
    {
        if (await ConfirmSwitch(MFormat.Localize("Server.HomeAgain")))
            await ServerChoice.SwitchTo(ServerEnvironment.own);
    }

    /// <summary>Returns the text for <see cref="ConfirmSwitch"/>. Mentions the coins the player would leave behind, unless they're a guest.</summary>
    static string GetConfirmationText()
    {
        string message = MFormat.Localize("Server.Along");
        return Game.Data.Player.LastOnlineId > PlayerModel.GuestId ? $"{message} {MFormat.Localize("Server.Waits", MFormat.Amount(EconomyManager.Inst.Get(CurrencyType.Coins).Amount))}" : message;
    }
}
