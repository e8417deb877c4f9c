using Mirevale.Online.Api;

namespace Mirevale.Online.Profiles;

/// <summary>Shows a player's ID, and their name in the colour of their role.</summary>
public class ProfileNameController : ControllerBase
{
    const int MaxNameLength = 20;   // our own servers don't allow longer names, but others may

    public ProfileNameContainer Container;

    ProfileNameDrawArgs _args = new();
    PlayerProperty? _playerManager;
    PlayerObserver? _observer;

    /// <summary>Shows a player, replacing any previous one.</summary>
    public void Init(PlayerProperty player, ProfileNameDrawArgs? args = null)
    {
        Dispose();
        (_args, _playerManager) = (args ?? new(), player);
        _observer = new(player, Draw);
        Game.Localization.OnLanguageChanged.Add(Redraw);
    }

    public override void Dispose()
    {
        _observer?.Dispose();
        _observer = null;
        Game.Localization.OnLanguageChanged.Remove(Redraw);
    }

    protected override void OnDestroyed() => Dispose();

    void Redraw() => Draw(_playerManager!.Current!);

    void Draw(PlayerModel player)
    {
        string name = string.IsNullOrEmpty(player.Username) ? MFormat.Localize("Player.Guest") : NetworkUtils.TruncateTextElements(NetworkUtils.ToOneLine(player.Username, MaxNameLength + 1), MaxNameLength, "…");
        Container.NameText.Text = (_args.OmitsRoleColor ? RichText.Escape(name) : MFormat.FormatUsername(name, player.Role, _args.UseRolePostfix)) + _args.Postfix;
        Container.PlayerIdText?.Text = _args.GetHint(player) ?? MFormat.PlayerId(player.Id);
    }

    internal static ProfileNameController Build(float size = 22, bool withId = true)
    {
        var container = new ProfileNameContainer { NameText = UiKit.Line(), PlayerIdText = withId ? UiKit.Caption() : null };
        container.NameText.FontSize = size;
        var controller = new ProfileNameController { Container = container };
        _ = new SceneObject("name") { controller, container, new Column { Align = Anchor.Left }, container.NameText.Object };
        if (container.PlayerIdText != null)
            container.Object.Add(container.PlayerIdText.Object);
        return controller;
    }
}
