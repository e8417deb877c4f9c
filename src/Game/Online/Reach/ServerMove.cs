using Mirevale.Economy;

namespace Mirevale.Online.Reach;

/// <summary>How the player comes to another server. He hears before what stays behind.</summary>
static class ServerMove
{
    /// <summary>False if he'd rather stay.</summary>
    public static Task<bool> Ask(string title) => MessageScreen.YesCancel(title, WhatComesAlong(), MFormat.Localize("Server.Go"));

    /// <summary>To one that has answered. Beyond his own network he may not want to be overheard.</summary>
    /// <param name="link">That he wants to follow there.</param>
    public static async Task GoTo(string address, string? link = null)
    {
        if (await ServerSearch.OthersMayReadAlong(address)
            && !await MessageScreen.YesCancel(MFormat.Localize("Server.Overheard.Title"), MFormat.Localize("Server.Overheard"), MFormat.Localize("Server.GoAnyway")))
            return;
        await ServerChoice.GoTo(address);
        if (link != null)
            App.OpenRequests.Add(link);
    }

    /// <summary>If he agrees.</summary>
    public static async Task GoHome()
    {
        if (await Ask(MFormat.Localize("Server.HomeAgain")))
            await ServerChoice.GoTo(ServerEnvironment.own);
    }

    /// <summary>A guest leaves nothing there.</summary>
    static string WhatComesAlong()
    {
        string along = MFormat.Localize("Server.Along");
        return Game.Data.Player.LastOnlineId > PlayerModel.GuestId ? $"{along} {MFormat.Localize("Server.Waits", MFormat.Amount(EconomyManager.Inst.Get(CurrencyType.Coins).Amount))}" : along;
    }
}
