using Mirevale.Online.Api;

namespace Mirevale.Online.Profiles;

/// <summary>Shows a player's profile icon with its background and a frame for their role.</summary>
public class ProfileIconController : ControllerBase
{
    const float IconSize = 98, FrameSize = 108, MaxFrameWidth = 130, MaxFrameHeight = 184;   // in SVG units

    public ProfileIconContainer Container;

    /// <summary>Replaces the player's own frame with "crown", "steel" or "bronze".</summary>
    public string? FrameOverride;

    PlayerObserver? _source;

    /// <summary>Shows a player, replacing any previous one.</summary>
    public void Init(PlayerProperty player)
    {
        Dispose();
        _source = new(player, Draw);
    }

    public override void Dispose()
    {
        _source?.Dispose();
        _source = null;
    }

    protected override void OnDestroyed() => Dispose();

    void Draw(PlayerModel player)
    {
        ProfileIconDescription icon = Game.contentManager.GetProfileIconDescription(player.Profile?.Icon, ProfileIconType.Icon)!;
        Container.Icon.Sprite = icon.Icon;
        Container.SetIconOffset(icon.Offset);
        Container.BackgroundIcon.Sprite = Game.contentManager.GetProfileIconDescription(player.Profile?.BgIcon, ProfileIconType.Background)!.Icon;
        Container.Frame.Sprite = GetSprite("frame-" + (FrameOverride ?? (player.IsOrbelle ? "sun" : player.Role >= RoleType.Moderator ? "sky" : "plain")));
    }

    /// <param name="size">The size including the plain frame. Other frames are slightly larger.</param>
    internal static ProfileIconController Build(float size)
    {
        float unit = size / FrameSize;
        var container = new ProfileIconContainer
        {
            BackgroundIcon = new() { CatchesPointer = false },
            Icon = new() { CatchesPointer = false },
            Frame = new() { Sprite = GetSprite("frame-plain"), CatchesPointer = false },
        };
        var controller = new ProfileIconController { Container = container };
        _ = new SceneObject("face")
        {
            new LayoutSize(size, size), controller, container,
            new SceneObject("picture") { UiRect.At(Anchor.Center, new(unit * IconSize)), container.BackgroundIcon, new SceneObject("icon") { UiRect.Fill(), container.Icon } },
            new SceneObject("frame") { UiRect.At(Anchor.Center, unit * new Vector2(MaxFrameWidth, MaxFrameHeight)), container.Frame },
        };
        return controller;
    }

    static Sprite GetSprite(string name) => Assets.Get<Sprite>("UI/faces#" + name)!;
}
