using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.Profiles;
using Mirevale.Online.SignIn;
using Mirevale.Services.Links;

namespace Mirevale.Menus.Settings;

/// <summary>Lets the player manage their account and choose a server.</summary>
public class AccountSettings : Component
{
    const float ButtonWidth = 300;

    public MButton NameButton;
    public MButton ServerButton;
    public Label FriendsHint;
    public MButton OwnServerButton;
    public MButton InviteButton;
    public DiscordSettings Discord;
    public MButton PrivacyButton;
    public MButton TermsButton;
    public MButton LeaveButton;
    public MButton DeleteButton;

    static Client Client => Network.ApiClient!;

    static ServerRemoteConfig Config => Game.Config<ServerRemoteConfig>();

    /// <summary>Whether the player has an account on this server. Guests have nothing to share or log out of.</summary>
    static bool HasAccount => ServerChoice.IsOwnServer || Game.Data.Player.LastOnlineId > PlayerModel.GuestId;

    public void Init(Action closeSettings)
    {
        NameButton.OnClickEvent += ShowAccount;
        ServerButton.OnClickEvent += AskForServer;
        OwnServerButton.OnClickEvent += static () => ServerSwitcher.SwitchToOwnServer().Forget();
        InviteButton.OnClickEvent += static () => SocialsManager.Inst.ShareInviteLink();
        Discord.Init();
        PrivacyButton.OnClickEvent += static () => Game.OpenURL(Config.PrivacyUrl!);
        TermsButton.OnClickEvent += static () => Game.OpenURL(Config.TermsUrl!);
        LeaveButton.OnClickEvent += () => AccountExit.LogOut(closeSettings).Forget();
        DeleteButton.OnClickEvent += () => AccountExit.Delete(closeSettings).Forget();
        this.Own(new PlayerObserver(Client.PlayerManager, _ => Draw()));
        this.Observe(Game.Localization.OnLanguageChanged, Draw);
    }

    void Draw()
    {
        NameButton.Text!.Text = !HasAccount ? MFormat.Localize("Account.SignIn")
            : Client.PlayerManager.Current!.Username is { Length: > 0 } name ? RichText.Escape(name) : MFormat.Localize("Account.ChooseName");
        ServerButton.Text!.Text = ServerChoice.Title;
        LeaveButton.Text!.Text = AccountExit.ButtonText;
        LeaveButton.SetIcon(Assets.Get<Sprite>("UI/icons#" + AccountExit.Icon));
        bool hasAccountElsewhere = HasAccount && !ServerChoice.IsOwnServer;
        FriendsHint.Object.Active = ServerChoice.IsOwnServer;
        GetRow(OwnServerButton).Active = !ServerChoice.IsOwnServer;
        GetRow(InviteButton).Active = hasAccountElsewhere;
        GetRow(Discord).Active = hasAccountElsewhere && Config.HasDiscord;
        GetRow(LeaveButton).Active = HasAccount;
        PrivacyButton.Object.Active = Config.PrivacyUrl != null;
        TermsButton.Object.Active = Config.TermsUrl != null;
        Discord.Draw();
    }

    static SceneObject GetRow(Component control) => control is MButton ? control.Object.Parent! : control.Object;

    static void ShowAccount()
    {
        if (!HasAccount)
            Client.TryToLogin("", needsFullAccount: true).Forget();
        else if (string.IsNullOrEmpty(Client.PlayerManager.Current!.Username))
            ScreenManager.inst.Create(new EnterUsernameScreenData());
        else
            ScreenManager.inst.Create(new AccountScreenData());
    }

    static void AskForServer()
    {
        string? foundAddress = null;
        ScreenManager.inst.Create(new EnterTextScreenData
        {
            TitleText = MFormat.Localize("Server.Enter"),
            PlaceholderText = MFormat.Localize("Server.Placeholder"),
            Validator = new TextValidator_All(),
            ValidateFunction = async entered => new() { Success = (foundAddress = await ServerSearch.FindServer(entered.Value!)) != null, Message = MFormat.Localize("Server.NotFound") },
            ResultCallback = entered => MoveToServer(foundAddress!, entered.Value!.Trim()).Forget(),
        });
    }

    /// <param name="input">The address the player entered. If it's a link to something on the server, e.g. a map, the link opens once the player has switched servers.</param>
    static async Task MoveToServer(string address, string input)
    {
        if (await ServerSwitcher.ConfirmSwitch(MFormat.Localize("Server.Found")))
            await ServerSwitcher.SwitchTo(address, App.IsWebAddress(input) && ServerLink.PathPattern().IsMatch(input) ? input : null);
    }

    internal static AccountSettings Build()
    {
        var account = new AccountSettings { Discord = DiscordSettings.Build(CreateButton()) };
        UiKit.Column(
            UiKit.SettingRow("Account.Name", account.NameButton = CreateButton()),
            UiKit.SettingRow("Account.Server", account.ServerButton = CreateButton()),
            account.FriendsHint = UiKit.Body("Account.Friends"),
            UiKit.SettingRow("Account.Home", account.OwnServerButton = CreateButton("Server.Own")),
            UiKit.SettingRow("Account.Invite", account.InviteButton = CreateButton("Account.CopyLink")),
            account.Discord,
            new SceneObject("spacer").Growing(),
            UiKit.ButtonRow(account.PrivacyButton = CreateButton("Account.Privacy"), account.TermsButton = CreateButton("Account.Terms")),
            UiKit.ButtonRow(account.LeaveButton = CreateButton(), account.DeleteButton = CreateButton("Button.DeleteAccount", "delete"))).Add(account);
        return account;
    }

    static MButton CreateButton(string key = "", string icon = "") => UiKit.Button(key, icon: icon).Sized(ButtonWidth, SettingsScreen.ButtonHeight);
}
