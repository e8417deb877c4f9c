using Mirevale.Stick.Core;

namespace Mirevale.Stick.Behaviour.Signs;

/// <summary>A sign above the head, for a while.</summary>
public class StickStateAnimator_Alert : StickStateAnimator
{
    /// <summary>Holds the sign upright while the head tumbles.</summary>
    public SceneObject RendRootT;
    public SpriteVisual Rend;

    /// <summary>Of a head that looks right.</summary>
    public Vector2 HeadOffset;

    /// <summary>In seconds.</summary>
    public Vector2 RendDurationRange = new(1, 2);

    protected override void OnEnter(StickState before)
    {
        RendRootT.SetParent(StateController.headT, keepPlace: false);
        RendRootT.LocalPosition = HeadOffset with { X = SUtils.ToInt(StateController.SController.Orientation) * HeadOffset.X };
        Rend.Pop();
        this.Wait(HideSign, MRandom.Range(RendDurationRange));
    }

    protected override void OnExit(StickState after) => HideSign();

    protected override void OnLateFrame()
    {
        if (IsActive)
            RendRootT.Angle = 0;
    }

    void HideSign() => Rend.Enabled = false;
}
