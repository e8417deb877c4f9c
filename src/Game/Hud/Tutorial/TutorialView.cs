using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Shop;

namespace Mirevale.Hud.Tutorial;

/// <summary>The tutorial's overlay: a skip button, and a ring and an arrow that show where to go.</summary>
public class TutorialView : Component
{
    const float RingSpinSpeed = -90;   // degrees per second
    const float SkipMargin = 16,   // distance from the skip button to the top edge of the window
        SkipSlideFraction = 0.01f;   // the button slides in during this last fraction of the waiting time
    const float ArrowDistance = 0.05f,   // distance from the arrow to its target, as a fraction of the window width
        ArrowMargin = 0.06f,   // distance from the arrow to the window's edges, as a fraction of the window size
        ArrowFadeDistance = 0.2f;   // fraction of the window width; the arrow is half transparent at this distance, and gone at half of it

    /// <summary>The tutorial's canvas. Inactive until the tutorial starts, because the translations aren't loaded yet when the first level is created.</summary>
    public SceneObject Root;
    public MButton SkipButton;
    public UiGroup SkipCanvasGroup;
    public UiRect SkipRect;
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

    /// <summary>Slides the skip button in at the end of the waiting time, and enables it once it's in place. Quick players never see it.</summary>
    public void EnableSkipButton(bool enable, float progress)
    {
        SkipCanvasGroup.BlocksPointer = enable;
        SkipButton.UIEffectAnimator!.Enabled = enable;
        SkipRect.Shift = new(0, float.Lerp(-SkipMargin, SkipRect.Size.Y, Math.Min((1 - progress) / SkipSlideFraction, 1)));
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
        HintArrowCanvasGroup.Alpha = Math.Clamp(distance / (ArrowFadeDistance * width) - 0.5f, 0, 1);
    }

    /// <summary>Returns the target's position or, if it's outside the window, the point where the line from the player to the target crosses the edge.</summary>
    static Vector2 ClampToWindow(Vector2 player, Vector2 target)
    {
        Vector2 offset = target - player, fractionToEdge = Vector2.Max((App.Size - player) / offset, -player / offset);
        return player + offset * Math.Clamp(Math.Min(fractionToEdge.X, fractionToEdge.Y), 0, 1);
    }
}
