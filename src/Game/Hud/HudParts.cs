using Mirevale.Gameplay.Controls;
using Mirevale.Hud.Widgets;

namespace Mirevale.Hud;

/// <summary>Builds what the controls and the screens of a level have in common.</summary>
static class HudParts
{
    const float CapSize = 28, CapOverhang = 17;

    /// <summary>The key presses the button, and is shown on it.</summary>
    public static MButton WithKey(this MButton button, InputAction action) => button.PressedBy(action).Showing(action);

    public static MButton PressedBy(this MButton button, InputAction action)
    {
        button.Object.Add(new ButtonKey { Button = button, Action = action });
        return button;
    }

    /// <summary>Only shows the key, on its lower edge: for buttons that are held, whose screen asks for the key itself.</summary>
    public static MButton Showing(this MButton button, InputAction action)
    {
        var cap = new KeyCap
        {
            Action = action,
            Ground = new() { Sprite = Picture("key"), Mode = ImageMode.Sliced, CatchesPointer = false },
            Text = Make.Small(),
            Arrow = new("arrow") { new LayoutSize(14, 14), new Image { Sprite = Picture("arrow"), CatchesPointer = false } },
        };
        cap.Text.Color = Paint.Ink;
        button.Root.Object.Add(new SceneObject("key")
        {
            UiRect.At(Spot.Bottom, new(CapSize), new(0, -CapOverhang)).Floating(), cap, cap.Ground,
            new Row { Align = Spot.Center, Padding = new(9, 3, 9, 0) }, new FitContent { Width = true, Height = false },
            cap.Arrow, cap.Text.Object,
        });
        return button;
    }

    /// <summary>A few words beside a button.</summary>
    public static SceneObject Hint(string key) => new("hint")
    {
        new Image { Sprite = Assets.Get<Sprite>("UI/panel#counter"), Mode = ImageMode.Sliced, CatchesPointer = false },
        new Row { Padding = new(20, 0) }, new LayoutSize(height: 48), Make.Line(key).Object,
    };

    /// <summary>Interrupts or ends a level. The hero looks over its upper edge in one of his moods: "happy", "dazed" or "asleep".</summary>
    public static SceneObject Dialog(UIContainer screen, string mood, Label title, params Element[] body) => Make.PeekingDialog(screen, Picture(mood), title, body);

    public static Sprite Picture(string name) => Assets.Get<Sprite>("UI/hud#" + name)!;
}
