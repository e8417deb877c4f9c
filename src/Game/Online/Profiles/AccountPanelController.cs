using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;

namespace Mirevale.Online.Profiles;

/// <summary>Shows a player wherever he is met. Pressed, it opens his profile.</summary>
public class AccountPanelController : ControllerBase
{
    public AccountPanelContainer Container;

    /// <summary>The player's own, which also says what he can do next.</summary>
    public bool IsMainMenu;

    PlayerProperty? _playerManager;

    /// <summary>Of this player from now on, in place of a former one.</summary>
    public void Init(PlayerProperty player, ProfileNameDrawArgs? args = null)
    {
        Dispose();
        _playerManager = player;
        Container.Button.OnClickEvent += OnClick;
        Container.PlayerNameController.Init(player, args ?? (IsMainMenu ? new() { Hint = GetHint, UseRolePostfix = false } : null));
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

    /// <summary>Who has no name yet is asked for one first.</summary>
    void OpenOwnProfile()
    {
        if (string.IsNullOrEmpty(_playerManager!.Current!.Username))
            ScreenManager.inst.Create(new EnterUsernameScreenData { OnClose = OpenProfile });
        else
            OpenProfile();
    }

    void OpenProfile() => ClientMisc.Inst.OpenPlayerProfile(_playerManager!.Current!.Id).Forget();

    /// <summary>None for who has an account and a name.</summary>
    static string? GetHint(PlayerModel player) =>
        player.Id == PlayerModel.GuestId && !ServerChoice.IsOwn || Network.ApiClient!.IsSignedOut ? MFormat.Localize("Account.SignIn")
        : player.Id == PlayerModel.GuestId || string.IsNullOrEmpty(player.Username) ? MFormat.Localize(ServerChoice.IsOwn && ParkedSessions.HasNameElsewhere ? "Server.Own" : "Account.ChooseName")
        : null;

    /// <summary>For the main menu.</summary>
    internal static AccountPanelController Build()
    {
        ProfileIconController face = ProfileIconController.Build(56);
        ProfileNameController name = ProfileNameController.Build(20);
        Image ground = UiKit.PanelImage("counter");
        ground.Color = Color.White.Faded(0.8f);
        var card = new AccountPanelController { IsMainMenu = true };
        return card.SetParts(UiKit.Button(card, new("card") { ground, new Row { Spacing = 10, Padding = new(2, 0, 16, 0) }, face.Object, name.Growing().Object }).Sized(216, 60), face, name);
    }

    /// <summary>Makes a card of any button that holds a player's face and name, such as a row of a list.</summary>
    internal static AccountPanelController Build(MButton button, ProfileIconController face, ProfileNameController name)
    {
        var card = new AccountPanelController();
        button.Object.Add(card);
        return card.SetParts(button, face, name);
    }

    AccountPanelController SetParts(MButton button, ProfileIconController face, ProfileNameController name)
    {
        Container = new() { Button = button, IconController = face, PlayerNameController = name };
        Object.Add(Container);
        return this;
    }
}
