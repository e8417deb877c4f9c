using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;

namespace Mirevale.Menus.Settings;

/// <summary>Logs the player out or deletes their account. On their own server, logging out means starting over, but they keep their name and coins.</summary>
static class AccountExit
{
    static string ActionKey => ServerChoice.IsOwnServer ? "StartOver" : "Logout";

    public static string ButtonText => MFormat.Localize($"Button.{ActionKey}");

    /// <summary>The icon for <see cref="ButtonText"/>: a door if the player can return to the account, or a bin if they would lose their progress.</summary>
    public static string Icon => ServerChoice.IsOwnServer ? "delete" : "quit";

    /// <param name="closeScreen">Closes the settings once the player has confirmed.</param>
    public static async Task LogOut(Action closeScreen)
    {
        List<Sprite> lostItems = ServerChoice.IsOwnServer ? GetIcons(TextIcon.Star, TextIcon.Money, TextIcon.Gems) : [];
        if (!await MessageScreen.ConfirmDestructiveAction(MFormat.Localize($"Dialog.{ActionKey}.Title"), MFormat.Localize($"Dialog.{ActionKey}.Message"), ButtonText, lostItems, Icon))
            return;
        closeScreen();
        Client client = Network.ApiClient!;
        if (!await client.PushSaveBeforeLogOut() && !await MessageScreen.ConfirmDestructiveAction(MFormat.Localize("Dialog.Logout.Title"), MFormat.Localize("Dialog.Logout.Unsaved"), ButtonText, [], Icon))
            return;
        client.LogOut();
        await Game.Inst.BeginNewGame(keepClientAuthState: false);
    }

    /// <param name="closeScreen">Closes the settings once the account has been deleted.</param>
    public static async Task Delete(Action closeScreen)
    {
        string name = RichText.Escape(Network.ApiClient!.PlayerManager.Current!.Username ?? MFormat.Localize("Player.Guest"));
        string message = MFormat.Localize(ServerChoice.IsOwnServer ? "Dialog.DeleteAccount.Message" : "Dialog.DeleteAccount.MessageElsewhere", name);
        if (!await MessageScreen.ConfirmDestructiveAction(MFormat.Localize("Dialog.DeleteAccount.Title"), message, MFormat.Localize("Button.CustomSkin.Remove"), GetIcons(TextIcon.Star, TextIcon.Money, TextIcon.Gems, TextIcon.Coins)))
            return;
        Response<DeleteAccountResponse> response;
        using (OverlayUI.inst.ShowBusy("DeletingAccount"))
            response = await Network.ApiClient!.AccountDelete(new());
        if (response.Value is not { } deleted)
            MessageScreen.Error(MFormat.UnknownErrorLocalized);
        else if (deleted.Type != DeleteAccountResponse.Outcome.Success)
            MessageScreen.Error($"Error: {deleted.Type}");
        else
        {
            closeScreen();
            await Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false, deleteAccount: true);
        }
    }

    static List<Sprite> GetIcons(params TextIcon[] icons) => [.. icons.Select(static icon => Assets.Get<Sprite>(MFormat.IconPath + icon)!)];
}
