namespace Mirevale.Hud.Tutorial.Actions;

public class TutorialAction_AnimatorPlay : TutorialAction_Tagged
{
    static readonly EngineLogger _log = new("TutorialAction");

    public string Animation = "";
    public int Layer;
    public float NormalizedTime;   // where the animation starts, from 0 to 1

    protected override void Execute(SceneObject target)
    {
        if (target.Get<Animator>() is { } animator)
            animator.Play(Animation, Layer, NormalizedTime);
        else
            _log.Error("No animator component on target!");
    }
}
