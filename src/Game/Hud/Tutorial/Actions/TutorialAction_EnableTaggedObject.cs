namespace Mirevale.Hud.Tutorial.Actions;

public class TutorialAction_EnableTaggedObject : TutorialAction_Tagged
{
    public bool Enable;

    protected override void Execute(SceneObject target) => target.Active = Enable;
}
