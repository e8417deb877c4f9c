using Mirevale.Hud.Tutorial;

namespace Mirevale.Hud;

/// <summary>Helpers for building the HUD and the dialogs shown in levels.</summary>
static class HudParts
{
    /// <summary>Creates a control screen. Its parts are only visible while it's on top of the stack.</summary>
    public static SceneObject CreateControlScreen(ControlScreen screen, params SceneObject[] parts)
    {
        screen.Root = UiRect.Fill();
        var root = new SceneObject("root") { screen.Root };
        foreach (SceneObject part in parts)
            root.Add(part);
        return new(screen.GetType().Name) { UiRect.Fill(), screen, root };
    }

    /// <summary>Creates a short message for the HUD.</summary>
    public static SceneObject CreateHint(string key) => new("hint")
    {
        new Image { Sprite = Assets.Get<Sprite>("UI/panel#counter"), Mode = ImageMode.Sliced, CatchesPointer = false },
        new Row { Padding = new(20, 0) }, new LayoutSize(height: 48), UiKit.Line(key).Object,
    };

    /// <summary>Makes an element bounce to attract the player's attention.</summary>
    public static void Bounce(this SceneObject part) => part.PunchScale(new(0.35f), 0.6f, vibrato: 6, elasticity: 0.3f);

    /// <summary>Creates a dialog that interrupts or ends a level. The player's figure peeks over its top edge, in one of the moods listed at <see cref="PeekingPortrait.Build"/>.</summary>
    public static SceneObject CreateDialog(UIContainer screen, string mood, Label title, params UiElement[] body) => UiKit.PeekingDialog(screen, PeekingPortrait.Build(mood), title, body);

    /// <summary>Adds a tag that tutorial steps can use to find the object.</summary>
    public static T Tagged<T>(this T target, string tag) where T : Destroyable
    {
        (target as SceneObject ?? (target as Component)!.Object).Add(new TutorialObjectTag { Tag = tag });
        return target;
    }

    public static Sprite GetSprite(string name) => Assets.Get<Sprite>("UI/hud#" + name)!;
}
