using Mirevale.Hud.Tutorial;

namespace Mirevale.Hud;

/// <summary>Builds what the controls and the screens of a level have in common.</summary>
static class HudParts
{
    /// <summary>A control screen, and what is seen while it lies on top.</summary>
    public static SceneObject Screen(ControlScreen screen, params SceneObject[] parts)
    {
        screen.Root = UiRect.Fill();
        var root = new SceneObject("root") { screen.Root };
        foreach (SceneObject part in parts)
            root.Add(part);
        return new(screen.GetType().Name) { UiRect.Fill(), screen, root };
    }

    /// <summary>A few words beside a button.</summary>
    public static SceneObject Hint(string key) => new("hint")
    {
        new Image { Sprite = Assets.Get<Sprite>("UI/panel#counter"), Mode = ImageMode.Sliced, CatchesPointer = false },
        new Row { Padding = new(20, 0) }, new LayoutSize(height: 48), UiKit.Line(key).Object,
    };

    /// <summary>Catches the eye of a player who doesn't know what to do next.</summary>
    public static void Hop(this SceneObject part) => part.PunchScale(new(0.35f), 0.6f, vibrato: 6, elasticity: 0.3f);

    /// <summary>Interrupts or ends a level. The hero looks over its upper edge in one of his moods, which <see cref="PeekingPortrait"/> knows.</summary>
    public static SceneObject Dialog(UIContainer screen, string mood, Label title, params Element[] body) => UiKit.PeekingDialog(screen, PeekingPortrait.Build(mood), title, body);

    /// <summary>Lets lessons speak of it.</summary>
    public static T Tagged<T>(this T piece, string tag) where T : Destroyable
    {
        (piece as SceneObject ?? (piece as Component)!.Object).Add(new TutorialObjectTag { Tag = tag });
        return piece;
    }

    public static Sprite GetSprite(string name) => Assets.Get<Sprite>("UI/hud#" + name)!;
}
