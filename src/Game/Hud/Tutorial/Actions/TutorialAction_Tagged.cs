namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Base class for actions on tagged objects. Each tag refers to one object.</summary>
public abstract class TutorialAction_Tagged : TutorialAction
{
    public List<string> Tags = [];

    public override After? Execute()
    {
        foreach (string tag in Tags)
            if (TutorialObjectTag.Find(tag) is { } target)
                Execute(target);
        return null;
    }

    protected abstract void Execute(SceneObject target);
}
