namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Shows a sign above the figure's head for a while.</summary>
public class StickStateAnimator_Alert : StickStateAnimator
{
    /// <summary>The sign's parent, which stays upright above the head even if the figure tumbles.</summary>
    public SceneObject RendRootT;
    public SpriteVisual Rend;

    /// <summary>The sign's offset from the head when the figure faces right.</summary>
    public Vector2 HeadOffset;
    public Vector2 RendDurationRange = new(1, 2);   // seconds

    protected override void OnEnter(StickState before)
    {
        Rend.Pop();
        this.Wait(HideSign, MRandom.Range(RendDurationRange));
    }

    protected override void OnExit(StickState after) => HideSign();

    protected override void OnLateFrame()
    {
        if (IsActive)
            (RendRootT.Position, RendRootT.Angle) = (StateController.headT.Position + HeadOffset * new Vector2(SUtils.ToInt(StateController.SController.Orientation), 1), 0);
    }

    void HideSign() => Rend.Enabled = false;
}
