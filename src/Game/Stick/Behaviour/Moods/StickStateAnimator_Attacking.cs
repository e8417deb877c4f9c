using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Shows a sign above the figure's head and turns its face red with anger.</summary>
public class StickStateAnimator_Attacking : StickStateAnimator_Alert
{
    float _angerValue;

    public SpriteVisual HeadOverlay;
    public Color HeadOverlayColor;
    public float AngerSpeed = 2;   // per second; the anger fades twice as fast

    protected override void OnEnter(StickState before)
    {
        base.OnEnter(before);
        LimbSprites.CoverWithTint(StateController.SController.GetLimb("head"), HeadOverlay);
    }

    protected override void OnFrame()
    {
        _angerValue = Math.Clamp(_angerValue + (IsActive ? AngerSpeed : -2 * AngerSpeed) * Clock.Delta, 0, 1);
        HeadOverlay.Color = HeadOverlayColor with { A = HeadOverlayColor.A * _angerValue };
    }
}
