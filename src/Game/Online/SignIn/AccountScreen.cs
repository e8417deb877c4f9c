using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Online.SignIn;

/// <summary>Shows the player's name and the ID their friends can find them with.</summary>
public class AccountScreen : UIContainer<AccountScreenData>
{
    public MButton CloseButton;
    public Label UserIdText;
    public Label UserDisplayNameText;
    public MButton CopyUserIdButton;

    static PlayerModel Player => Network.ApiClient!.PlayerManager.Current!;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        CopyUserIdButton.OnClickEvent += static () => CopyId(Player);
    }

    public override void OnShow()
    {
        UserIdText.Text = MFormat.PlayerId(Player.Id);
        UserDisplayNameText.Text = string.IsNullOrEmpty(Player.Username) ? MFormat.Localize("Player.Guest") : RichText.Escape(Player.Username);
    }

    public override void OnHide() => Data.OnClose?.Invoke();

    internal static void CopyId(PlayerModel player)
    {
        App.Clipboard = MFormat.PlayerId(player.Id);
        UINotificationManager.inst.Create(MFormat.Localize("UINotification.CopyUserId", App.Clipboard), Color.White, "Default");
    }

    [Screen(typeof(AccountScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new AccountScreen
        {
            CloseButton = UiKit.CloseButton(),
            UserDisplayNameText = UiKit.Title(),
            UserIdText = UiKit.Line(),
            CopyUserIdButton = UiKit.Button("Account.CopyId"),
        };
        screen.UserIdText.Color = Palette.Muted;
        return UiKit.Window(screen, width: 560, UiKit.Title("Account.Title"), screen.CloseButton,
            screen.UserDisplayNameText, UiKit.Row(screen.UserIdText.Growing(), screen.CopyUserIdButton));
    }
}
