using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Reach;
using EnterTextResult = Mirevale.Ui.Screens.EnterTextScreenData.EnterTextResult;
using ValidateInputExternalResult = Mirevale.Ui.Screens.EnterTextScreenData.ValidateInputExternalResult;

namespace Mirevale.Menus.Settings;

/// <summary>Who the player is, on which server he plays, and how he leaves.</summary>
public class AccountSettings : Component
{
    const float ButtonWidth = 300;

    public MButton ServerButton;
    public MButton HomeButton;
    public MButton InviteButton;
    public MButton LeaveButton;
    public MButton DeleteButton;

    static Client Client => Network.ApiClient!;

    /// <summary>Where he is a guest he has nothing to share, and nothing to leave.</summary>
    static bool HasAccount => ServerChoice.IsOwn || Game.Data.Player.LastOnlineId > PlayerModel.GuestId;

    /// <param name="close">The screen.</param>
    public void Init(Action close)
    {
        ServerButton.OnClickEvent += AskForServer;
        HomeButton.OnClickEvent += () => GoHome().Forget();
        InviteButton.OnClickEvent += static () => SocialsManager.Inst.ShareInviteLink();
        LeaveButton.OnClickEvent += () => Leaving.AskToLogOut(close);
        DeleteButton.OnClickEvent += () => Leaving.AskToDelete(close);
        this.Follow(Client.IsLoggedIn, (_, _) => Draw());
    }

    void Draw()
    {
        ServerButton.SetText(ServerChoice.Title, Color.White);
        Row(HomeButton).Active = !ServerChoice.IsOwn;
        Row(InviteButton).Active = !ServerChoice.IsOwn && HasAccount;
        Row(LeaveButton).Active = HasAccount;
        LeaveButton.Text!.Text = Leaving.ButtonText;
    }

    static SceneObject Row(MButton button) => button.Object.Parent!;

    static void AskForServer()
    {
        string? found = null;
        ScreenManager.inst.Create(new EnterTextScreenData
        {
            TitleText = MFormat.Localize("Server.Enter"),
            PlaceholderText = MFormat.Localize("Server.Placeholder"),
            Validator = new TextValidator_All(),
            ValidateFunction = async entered => new() { Success = (found = await ServerSearch.Find(entered.Value!)) != null, Message = MFormat.Localize("Server.NotFound") },
            ResultCallback = _ => Go(found!).Forget(),
        });
    }

    static async Task Go(string address)
    {
        if (await ServerMove.Ask(MFormat.Localize("Server.Found")))
            await ServerMove.GoTo(address);
    }

    static async Task GoHome()
    {
        if (await ServerMove.Ask(MFormat.Localize("Server.HomeAgain")))
            await ServerChoice.GoTo(ServerEnvironment.own);
    }

    internal static AccountSettings Build()
    {
        var account = new AccountSettings();
        Make.Column(
            Make.Setting("Account.Server", account.ServerButton = Button()),
            Make.Setting("Account.Home", account.HomeButton = Button("Server.Own")),
            Make.Setting("Account.Invite", account.InviteButton = Button("Account.CopyLink")),
            new SceneObject("room").Growing(),
            Make.Answers(account.LeaveButton = Button(), account.DeleteButton = Button("Button.DeleteAccount"))).Add(account);
        return account;
    }

    static MButton Button(string key = "") => Make.Button(key).Sized(ButtonWidth, SettingsScreen.ButtonHeight);
}
