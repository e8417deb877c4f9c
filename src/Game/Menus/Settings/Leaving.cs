using Mirevale.Data.Look;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Reach;

namespace Mirevale.Menus.Settings;

/// <summary>The ways out of an account. On his own server the player only starts over, and keeps coins and name.</summary>
static class Leaving
{
    static string Way => ServerChoice.IsOwn ? "StartOver" : "Logout";

    public static string ButtonText => MFormat.Localize($"Button.{Way}");

    public static void AskToLogOut(Action leave) =>
        MessageScreen.YesNo(MFormat.Localize($"Dialog.{Way}.Title"), MFormat.Localize($"Dialog.{Way}.Message"), yes =>
        {
            if (yes)
                LogOut(leave).Forget();
        });

    public static void AskToDelete(Action leave) => ScreenManager.inst.Create(new MessageScreenData
    {
        Title = MFormat.Localize("Dialog.DeleteAccount.Title"),
        Message = MFormat.Localize(ServerChoice.IsOwn ? "Dialog.DeleteAccount.Message" : "Dialog.DeleteAccount.MessageElsewhere", RichText.Escape(Network.ApiClient!.PlayerManager.Current!.Username ?? MFormat.Localize("Player.Guest"))),
        CanCloseWithBackground = true,
        Buttons =
        [
            new() { Text = MFormat.Localize("Button.Cancel"), BackgroundColor = MAssets.GetColor("button_grey") },
            new() { Text = MFormat.Localize("Button.CustomSkin.Remove"), BackgroundColor = MAssets.GetColor("button_red"), OnClick = () => Delete(leave).Forget() },
        ],
    });

    static async Task LogOut(Action leave)
    {
        leave();
        Client client = Network.ApiClient!;
        if (!await client.SendLastSave() && !await MessageScreen.YesCancel(MFormat.Localize("Dialog.Logout.Title"), MFormat.Localize("Dialog.Logout.Unsaved"), ButtonText))
            return;
        client.LogOut();
        await Game.Inst.BeginNewGame(keepClientAuthState: false);
    }

    static async Task Delete(Action leave)
    {
        Response<DeleteAccountResponse> answer;
        using (OverlayUI.inst.Busy("DeletingAccount"))
            answer = await Network.ApiClient!.AccountDelete(new());
        if (answer.Value is not { } deleted)
            MessageScreen.Error(MFormat.UnknownErrorLocalized);
        else if (deleted.Type != DeleteAccountResponse.Outcome.Success)
            MessageScreen.Error($"Error: {deleted.Type}");
        else
        {
            leave();
            await Game.Inst.ResetGameFromSave(Game.NewSave(), removeMaps: true, keepClientAuthState: false, deletesAccount: true);
        }
    }
}
