using Mirevale.Online.Api;

namespace Mirevale.Online.Profiles;

/// <summary>A player's face: an icon before a background, in a frame that says who he is.</summary>
public class ProfileIconController : ControllerBase
{
    /// <summary>In the units of the drawings: a face, its usual frame, and the room for any frame.</summary>
    const float IconSize = 98, FrameSize = 108, MaxFrameWidth = 130, MaxFrameHeight = 184;

    public ProfileIconContainer Container;

    /// <summary>Takes the place of his own frame: "crown", "steel" or "bronze".</summary>
    public string? FrameOverride;

    PlayerObserver? _source;

    /// <summary>Of this player from now on, in place of a former one.</summary>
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

    /// <param name="size">With the usual frame. Others stand over a little.</param>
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
