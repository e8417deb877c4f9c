namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float KeyCapSize = 28, KeyCapOffset = 17;

    /// <summary>Assigns a key to the button and shows it on the button.</summary>
    public static T WithKey<T>(this T button, InputAction action) where T : MButton => button.PressedBy(action).ShowingKey(action);

    /// <summary>Assigns Space and Enter to the button, and shows Space on it. For the default action.</summary>
    public static T WithSpaceAndEnter<T>(this T button) where T : MButton => button.PressedBySpaceAndEnter().ShowingKey(InputAction.Shoot);

    /// <summary>Assigns Space and Enter to the button without showing them on it.</summary>
    public static T PressedBySpaceAndEnter<T>(this T button) where T : MButton => button.PressedBy(InputAction.Shoot).PressedBy(InputAction.Confirm);

    public static void RemoveKeys(this MButton button)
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

    /// <summary>Clicks the button when the player presses Enter in a text field. If the button is disabled, the player stays in the field.</summary>
    public static void PressedByEnterIn(this MButton button, TextField field) => field.Submitted += () =>
    {
        if (button.IsInteractable)
            button.Click();
        else
            field.StartEditing();
    };

    /// <summary>Assigns a key to the button. Instead of showing it on the button, adds a tooltip with the button's name and key.</summary>
    public static T WithTooltip<T>(this T button, InputAction action, Func<string> name) where T : MButton
    {
        button.Object.Add(new Tooltip { Text = () => $"{name()} [{InputSystem.GetKeyName(action)}]" });
        return button.PressedBy(action);
    }

    /// <summary>Shows a key on the button without assigning it, e.g. because the screen reads the key itself.</summary>
    public static T ShowingKey<T>(this T button, InputAction action) where T : MButton
    {
        button.Root.Object.Add(KeyCap(action).Object);
        return button;
    }

    /// <summary>Creates a key symbol for an element's lower edge.</summary>
    public static KeyCap KeyCap(InputAction action) => KeyCap(action, Anchor.Bottom);

    /// <summary>Creates a key symbol for one of an element's edges.</summary>
    public static KeyCap KeyCap(InputAction action, Vector2 edge)
    {
        var keyCap = new KeyCap
        {
            Action = action,
            Group = new(),
            Background = new() { Sprite = Sprite("UI/hud#key"), Mode = ImageMode.Sliced, CatchesPointer = false },
            Text = Caption(),
            Arrow = new("arrow") { new LayoutSize(14, 14), StaticImage("UI/hud#arrow") },
            SpaceBar = new("space") { new LayoutSize(20, 14), StaticImage("UI/hud#space") },
        };
        keyCap.Text.Color = Palette.Ink;
        _ = new SceneObject("key")
        {
            UiRect.At(edge, new(KeyCapSize), 2 * KeyCapOffset * (edge - Anchor.Center)).Floating(), keyCap, keyCap.Group, keyCap.Background,
            new Row { Align = Anchor.Center, Spacing = 5, Padding = new(9, 3, 9, 0) }, new FitContent { Width = true, Height = false },
            keyCap.Arrow, keyCap.SpaceBar, keyCap.Text.Object,
        };
        return keyCap;
    }
}
