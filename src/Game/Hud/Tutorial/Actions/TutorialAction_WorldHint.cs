namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Shows or hides the marker that tells the player where to go.</summary>
public class TutorialAction_WorldHint : TutorialAction
{
    public bool Enable;
    public Color SetColor = Color.White;
    public SceneObject? Target;

    public override After? Execute()
    {
        TutorialView view = Scenes.First<TutorialView>()!;
        if (Enable)
            view.EnableTarget(Target!, SetColor);
        else
            view.DisableTarget();
        return null;
    }
}
