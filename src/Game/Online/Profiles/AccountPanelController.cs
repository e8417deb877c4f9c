using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;

namespace Mirevale.Online.Profiles;

/// <summary>A card that shows a player and opens their profile when clicked.</summary>
public class AccountPanelController : ControllerBase
{
    public AccountPanelContainer Container;

    /// <summary>Whether this is the player's own card in the main menu. That card also prompts players to sign in or choose a name.</summary>
    public bool IsMainMenu;

    PlayerProperty? _playerManager;

    /// <summary>Shows a player, replacing any previous one.</summary>
    public void Init(PlayerProperty player, ProfileNameDrawArgs? args = null)
    {
        Dispose();
        _playerManager = player;
        Container.Button.OnClickEvent += OnClick;
        Container.PlayerNameController.Init(player, args ?? (IsMainMenu ? new() { GetHint = GetHint, UseRolePostfix = false } : null));
        Container.IconController.Init(player);
    }

    public override void Dispose()
    {
        if (_playerManager == null)
            return;
        _playerManager = null;
        Container.Button.OnClickEvent -= OnClick;
        Container.PlayerNameController.Dispose();
        Container.IconController.Dispose();
    }

    protected override void OnDestroyed() => Dispose();

    void OnClick()
    {
        if (!IsMainMenu)
            OpenProfile();
        else if (Network.MakeSureIsLogged(new(MFormat.FeatureName("Profile"), true)))
            OpenOwnProfile();
    }

    /// <summary>Opens the player's profile, after asking for a name if they don't have one.</summary>
    void OpenOwnProfile()
    {
        if (string.IsNullOrEmpty(_playerManager!.Current!.Username))
            ScreenManager.inst.Create(new EnterUsernameScreenData { OnClose = OpenProfile });
        else
            OpenProfile();
    }

    void OpenProfile() => ClientMisc.Inst.OpenPlayerProfile(_playerManager!.Current!.Id).Forget();

    /// <summary>Returns a hint for players who have to sign in or have no name, or null for others.</summary>
    static string? GetHint(PlayerModel player) =>
        player.Id == PlayerModel.GuestId && !ServerChoice.IsOwnServer || Network.ApiClient!.IsSignedOut ? MFormat.Localize("Account.SignIn")
        : player.Id == PlayerModel.GuestId || string.IsNullOrEmpty(player.Username) ? MFormat.Localize(ServerChoice.IsOwnServer && ParkedSessions.HasUsernameElsewhere ? "Server.Own" : "Account.ChooseName")
        : null;

    /// <summary>Creates the player's own card for the main menu.</summary>
    internal static AccountPanelController Build()
    {
        ProfileIconController icon = ProfileIconController.Build(56);
        ProfileNameController name = ProfileNameController.Build(20);
        Image background = UiKit.PanelImage("counter");
        background.Color = Color.White.Faded(0.8f);
        var card = new AccountPanelController { IsMainMenu = true };
        return card.InitContainer(UiKit.Button(card, new("card") { background, new Row { Spacing = 10, Padding = new(2, 0, 16, 0) }, icon.Object, name.Growing().Object }).Sized(216, 60), icon, name);
    }

    /// <summary>Turns a button with a player's icon and name into a card, e.g. for a list.</summary>
    internal static AccountPanelController Build(MButton button, ProfileIconController icon, ProfileNameController name)
    {
        var card = new AccountPanelController();
        button.Object.Add(card);
        return card.InitContainer(button, icon, name);
    }

    AccountPanelController InitContainer(MButton button, ProfileIconController icon, ProfileNameController name)
    {
        Container = new() { Button = button, IconController = icon, PlayerNameController = name };
        Object.Add(Container);
        return this;
    }
}
