namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float CapSize = 28, CapOverhang = 17;

    /// <summary>The key presses the button, and is shown on it.</summary>
    public static T WithKey<T>(this T button, InputAction action) where T : MButton => button.PressedBy(action).ShowingKey(action);

    /// <summary>For what most players want next. All yellow buttons have them.</summary>
    public static T WithMainKeys<T>(this T button) where T : MButton => button.PressedByMainKeys().ShowingKey(InputAction.Shoot);

    /// <summary>Beside the key that is shown on it.</summary>
    public static T PressedByMainKeys<T>(this T button) where T : MButton => button.PressedBy(InputAction.Shoot).PressedBy(InputAction.Confirm);

    /// <summary>Another button has them from now on.</summary>
    public static void WithoutKeys(this MButton button)
    {
        var keys = new List<ButtonKey>();
        button.GetAll(keys);
        keys.ForEach(static key => key.Destroy());
        button.GetInChildren<KeyCap>(includeInactive: true)?.Object.Destroy();
    }

    public static T PressedBy<T>(this T button, InputAction action) where T : MButton
    {
        button.Object.Add(new ButtonKey { Button = button, Action = action });
        return button;
    }

    /// <summary>Enter in the field presses the button. As long as that can't be pressed he types on.</summary>
    public static void SubmittedBy(this MButton button, TextField field) => field.Submitted += () =>
    {
        if (button.IsInteractable)
            button.Click();
        else
            field.Edit();
    };

    /// <summary>The key presses the button. It isn't shown, but told beside the button's name while the mouse rests on it.</summary>
    public static T WithTooltip<T>(this T button, InputAction action, Func<string> name) where T : MButton
    {
        button.Object.Add(new Tooltip { Text = () => $"{name()} [{InputSystem.KeyNameOf(action)}]" });
        return button.PressedBy(action);
    }

    /// <summary>Only shows the key: for buttons that are held, whose screen asks for the key itself.</summary>
    public static T ShowingKey<T>(this T button, InputAction action) where T : MButton
    {
        button.Root.Object.Add(KeyCap(action).Object);
        return button;
    }

    /// <summary>Sits on the lower edge of what it is added to.</summary>
    public static KeyCap KeyCap(InputAction action) => KeyCap(action, Anchor.Bottom);

    /// <summary>Sits on that edge.</summary>
    public static KeyCap KeyCap(InputAction action, Vector2 edge)
    {
        var cap = new KeyCap
        {
            Action = action,
            Group = new(),
            Background = new() { Sprite = Sprite("UI/hud#key"), Mode = ImageMode.Sliced, CatchesPointer = false },
            Text = Small(),
            Arrow = new("arrow") { new LayoutSize(14, 14), StaticImage("UI/hud#arrow") },
            SpaceBar = new("space") { new LayoutSize(20, 14), StaticImage("UI/hud#space") },
        };
        cap.Text.Color = Palette.Ink;
        _ = new SceneObject("key")
        {
            UiRect.At(edge, new(CapSize), 2 * CapOverhang * (edge - Anchor.Center)).Floating(), cap, cap.Group, cap.Background,
            new Row { Align = Anchor.Center, Spacing = 5, Padding = new(9, 3, 9, 0) }, new FitContent { Width = true, Height = false },
            cap.Arrow, cap.SpaceBar, cap.Text.Object,
        };
        return cap;
    }
}
