using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Online.Reach;
using Mirevale.Online.SignIn;
using Mirevale.Services.Links;

namespace Mirevale.Menus.Settings;

/// <summary>Who the player is, on which server he plays, and how he leaves.</summary>
public class AccountSettings : Component
{
    const float ButtonWidth = 300;

    public MButton NameButton;
    public MButton ServerButton;
    public Label FriendsHint;
    public MButton HomeButton;
    public MButton InviteButton;
    public DiscordSettings Discord;
    public MButton PrivacyButton;
    public MButton TermsButton;
    public MButton LeaveButton;
    public MButton DeleteButton;

    static Client Client => Network.ApiClient!;

    static ServerRemoteConfig Config => Game.Config<ServerRemoteConfig>();

    /// <summary>Where he is a guest he has nothing to share, and nothing to leave.</summary>
    static bool HasAccount => ServerChoice.IsOwn || Game.Data.Player.LastOnlineId > PlayerModel.GuestId;

    /// <param name="close">The screen.</param>
    public void Init(Action close)
    {
        NameButton.OnClickEvent += ShowAccount;
        ServerButton.OnClickEvent += AskForServer;
        HomeButton.OnClickEvent += static () => ServerMove.GoHome().Forget();
        InviteButton.OnClickEvent += static () => SocialsManager.Inst.ShareInviteLink();
        Discord.Init();
        PrivacyButton.OnClickEvent += static () => Game.OpenURL(Config.PrivacyUrl!);
        TermsButton.OnClickEvent += static () => Game.OpenURL(Config.TermsUrl!);
        LeaveButton.OnClickEvent += () => Leaving.LogOut(close).Forget();
        DeleteButton.OnClickEvent += () => Leaving.Delete(close).Forget();
        this.Own(new PlayerWatch(Client.PlayerManager, _ => Draw()));
        this.Follow(Game.Localization.OnLanguageChanged, Draw);
    }

    void Draw()
    {
        NameButton.Text!.Text = !HasAccount ? MFormat.Localize("Account.SignIn")
            : Client.PlayerManager.Current!.Username is { Length: > 0 } name ? RichText.Escape(name) : MFormat.Localize("Account.ChooseName");
        ServerButton.Text!.Text = ServerChoice.Title;
        LeaveButton.Text!.Text = Leaving.ButtonText;
        LeaveButton.SetIcon(Assets.Get<Sprite>("UI/icons#" + Leaving.Icon));
        bool isElsewhere = HasAccount && !ServerChoice.IsOwn;
        FriendsHint.Object.Active = ServerChoice.IsOwn;
        Row(HomeButton).Active = !ServerChoice.IsOwn;
        Row(InviteButton).Active = isElsewhere;
        Row(Discord).Active = isElsewhere && Config.HasDiscord;
        Row(LeaveButton).Active = HasAccount;
        PrivacyButton.Object.Active = Config.PrivacyUrl != null;
        TermsButton.Object.Active = Config.TermsUrl != null;
        Discord.Draw();
    }

    static SceneObject Row(Component part) => part is MButton ? part.Object.Parent! : part.Object;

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
        string? found = null;
        ScreenManager.inst.Create(new EnterTextScreenData
        {
            TitleText = MFormat.Localize("Server.Enter"),
            PlaceholderText = MFormat.Localize("Server.Placeholder"),
            Validator = new TextValidator_All(),
            ValidateFunction = async entered => new() { Success = (found = await ServerSearch.Find(entered.Value!)) != null, Message = MFormat.Localize("Server.NotFound") },
            ResultCallback = entered => Go(found!, entered.Value!.Trim()).Forget(),
        });
    }

    /// <param name="entered">If it is a link, it leads on to its aim.</param>
    static async Task Go(string address, string entered)
    {
        if (await ServerMove.Ask(MFormat.Localize("Server.Found")))
            await ServerMove.GoTo(address, App.IsWebAddress(entered) && ServerLink.Aim().IsMatch(entered) ? entered : null);
    }

    internal static AccountSettings Build()
    {
        var account = new AccountSettings { Discord = DiscordSettings.Build(Button()) };
        Make.Column(
            Make.Setting("Account.Name", account.NameButton = Button()),
            Make.Setting("Account.Server", account.ServerButton = Button()),
            account.FriendsHint = Make.Body("Account.Friends"),
            Make.Setting("Account.Home", account.HomeButton = Button("Server.Own")),
            Make.Setting("Account.Invite", account.InviteButton = Button("Account.CopyLink")),
            account.Discord,
            new SceneObject("room").Growing(),
            Make.Answers(account.PrivacyButton = Button("Account.Privacy"), account.TermsButton = Button("Account.Terms")),
            Make.Answers(account.LeaveButton = Button(), account.DeleteButton = Button("Button.DeleteAccount", "delete"))).Add(account);
        return account;
    }

    static MButton Button(string key = "", string icon = "") => Make.Button(key, icon: icon).Sized(ButtonWidth, SettingsScreen.ButtonHeight);
}
