using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Menus.Shop;

namespace Mirevale.Hud.Tutorial;

/// <summary>What the tutorial adds to the picture: the way out of it, and a ring and an arrow that show where to go.</summary>
public class TutorialView : Component
{
    /// <summary>Of the ring, in degrees a second.</summary>
    const float RingSpinSpeed = -90;

    /// <summary>Of the way out, from the window's edge; and the last share of the wait for it, in which it comes.</summary>
    const float SkipMargin = 16, SkipSlideFraction = 0.01f;

    /// <summary>Shares of the window: from the arrow to its target and to the window's edges, and how far the target must be.</summary>
    const float ArrowDistance = 0.05f, ArrowMargin = 0.06f, MinTargetDistance = 0.2f;

    /// <summary>Of all that lies on the window. The first level stands before the languages are read, so it is switched on with the tutorial.</summary>
    public SceneObject Root;
    public MButton SkipButton;
    public UiGroup SkipCanvasGroup;
    public UiRect SkipPlace;
    public UiRect HintArrow;
    public UiGroup HintArrowCanvasGroup;
    public SpriteVisual WorldHint;

    SceneObject? _target;

    public void EnableTarget(SceneObject target, Color color)
    {
        (_target, WorldHint.Color) = (target, color);
        Show(true);
    }

    public void DisableTarget() => Show(false);

    /// <summary>It comes down from the window's edge, and can be used once it is there. Whoever is quick never notices it.</summary>
    public void EnableSkipButton(bool enable, float progress)
    {
        SkipCanvasGroup.BlocksPointer = enable;
        SkipButton.UIEffectAnimator!.Enabled = enable;
        SkipPlace.Shift = new(0, float.Lerp(-SkipMargin, SkipPlace.Size.Y, Math.Min((1 - progress) / SkipSlideFraction, 1)));
    }

    public void Tick()
    {
        SkipCanvasGroup.Object.Active = !(ScreenManager.inst.TryGetScreen(typeof(ShopScreen), out UIContainer? shop) && shop!.IsOpen);
        if (!WorldHint.Object.Active || !_target.Exists())
            return;
        WorldHint.Object.Position = _target.Position;
        WorldHint.Object.Angle += RingSpinSpeed * Clock.RealDelta;
        PlaceArrow(CameraFollow.inst!.cam.ToScreen(SPlayer.instance.controller.GetCurrentRootT().Position), CameraFollow.inst.cam.ToScreen(_target.Position));
    }

    void Show(bool show) => WorldHint.Object.Active = HintArrow.Object.Active = show;

    void PlaceArrow(Vector2 player, Vector2 target)
    {
        float width = App.Size.X, distance = Vector2.Distance(player, target);
        Vector2 directionToPlayer = Geometry.Normalize(player - target);
        HintArrow.Object.Position = Vector2.Clamp(ClampToWindow(player, target) + directionToPlayer * ArrowDistance * width, ArrowMargin * App.Size, (1 - ArrowMargin) * App.Size);
        HintArrow.Object.Angle = Geometry.AngleOf(-directionToPlayer);
        HintArrowCanvasGroup.Alpha = Math.Clamp(distance / (MinTargetDistance * width) - 0.5f, 0, 1);
    }

    /// <summary>The target, or where the way to it leaves the window.</summary>
    static Vector2 ClampToWindow(Vector2 player, Vector2 target)
    {
        Vector2 offset = target - player, room = Vector2.Max((App.Size - player) / offset, -player / offset);
        return player + offset * Math.Clamp(Math.Min(room.X, room.Y), 0, 1);
    }
}
