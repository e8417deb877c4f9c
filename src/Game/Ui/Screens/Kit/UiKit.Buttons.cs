using Mirevale.Menus.Shop;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float ButtonHeight = 64;

    static MButtonConfig DefaultButtonConfig => Assets.Get<MButtonConfig>("UI/Buttons/Usual")!;

    /// <summary>Creates a button. Space and Enter press yellow buttons, but only Enter starts an ad, because Space is easily hit by accident.</summary>
    public static MButton Button(string key = "", Color? color = null, string icon = "")
    {
        MButton button = CreateWideButton(new MButton(), key, color ?? Palette.Grey, icon);
        return color != Palette.Sun ? button : icon == "video" ? button.WithKey(InputAction.Confirm) : button.WithSpaceAndEnter();
    }

    /// <summary>Creates a large yellow button for a screen's main action.</summary>
    public static MButton MainButton(string key, string icon = "") => Button(key, icon: icon).AsMainButton();

    /// <summary>Styles a button as the screen's main one. For screens that only know at runtime which button that is.</summary>
    public static MButton AsMainButton(this MButton button)
    {
        button.SetBackgroundColor(Palette.Sun);
        (button.Text!.FontSize, button.Text.Color, button.Icon!.Color) = (44, Palette.TextColorOn(Palette.Sun), Palette.IconColorOn(Palette.Sun));
        button.Icon.Object.Get<LayoutSize>()!.Preferred = new(64);
        button.Object.Get<LayoutSize>()!.Preferred = new(float.NaN, 112);
        return button.WithSpaceAndEnter();
    }

    /// <summary>Creates a button that shows a price after its text.</summary>
    public static BuyProductMButton PriceButton(string key = "", Color? color = null)
    {
        BuyProductMButton button = CreateWideButton(new BuyProductMButton(), key, color ?? Palette.Sun, "");
        button.PriceText = Number();
        button.PriceText.Color = button.Text!.Color;
        button.Root.Object.Add(button.PriceText.Object);
        return button;
    }

    /// <summary>Creates a round icon button.</summary>
    public static MButton IconButton(string icon, float size = 56) => CreateRoundButton(new MButton(), icon, size);

    /// <summary>Creates an icon button without a background, for groups of buttons that share one background.</summary>
    public static MButton PlainIconButton(string icon, float size = 56)
    {
        MButton button = IconButton(icon, size);
        button.Get<ButtonStyle>()!.PressedChanged += isPressed => button.BackgroundImage!.Color = isPressed ? Color.White : Color.Clear;
        return button;
    }

    /// <summary>Creates an icon button with a coloured background.</summary>
    public static MButton IconButton(string icon, float size, Color color)
    {
        MButton button = CreateRoundButton(new MButton(), icon, size, Palette.IconColorOn(color));
        (button.BackgroundImage!.Sprite, button.BackgroundImage.Color) = (Sprite("UI/panel#touch-colour"), color);
        return button;
    }

    /// <summary>Creates a square button with an image. Its light background keeps dark images visible.</summary>
    public static MButton TileButton(float size, float imageSize)
    {
        var button = new MButton { Icon = new Image { KeepsAspect = true, CatchesPointer = false } };
        var root = new SceneObject("root")
        {
            new LayoutSize(0, 0), PanelImage("tile"), new SceneObject("picture") { UiRect.At(Anchor.Center, new(imageSize)), button.Icon },
        };
        return CreateButton(button, root, new ButtonStyle(), "tile").Sized(size, size);
    }

    /// <summary>Creates a button from a sprite for each state. Its text is centred, with any other elements below.</summary>
    public static MButton PictureButton(Sprite normal, Sprite pressed, params UiElement[] elements)
    {
        var button = new MButton { Text = Line().Centered() };
        var root = new SceneObject("root") { new Image { Sprite = normal }, new Column { Align = Anchor.Center }, button.Text.Object };
        return CreateButton(button, AddElements(root, elements), new ButtonStyle { PressedSprite = pressed });
    }

    /// <summary>Creates a button from existing content, and adds the component that updates the content.</summary>
    public static MButton Button(Component drawer, SceneObject content) => AttachDrawer(drawer, Button(content));

    public static MButton Button(SceneObject content) => CreateButton(new MButton(), content, new ButtonStyle());

    /// <summary>Creates a small "+" or "−" button that changes a number.</summary>
    public static MButton Stepper(string sign)
    {
        MButton button = Button().Sized(40, 44);
        (button.Text!.Text, button.Text.FontSize) = (sign, 30);
        button.Text.Object.Parent!.Get<Row>()!.Padding = default;
        return button;
    }

    /// <summary>Creates a round close button. Escape presses it.</summary>
    public static CloseButton CloseButton() => CreateRoundButton(new CloseButton(), "close", 56);

    /// <summary>Creates a close button with a label, such as "Cancel". Escape presses it.</summary>
    public static CloseButton CloseButton(string key, string icon = "") => CreateWideButton(new CloseButton(), key, Palette.Grey, icon);

    /// <summary>Turns off the click sound, e.g. for level controls.</summary>
    public static T Silent<T>(this T button) where T : MButton
    {
        button.Config = Assets.Get<MButtonConfig>("UI/Buttons/Silent")!;
        return button;
    }

    /// <summary>Makes the button react when pressed instead of when released, so level controls respond immediately.</summary>
    public static T ActingOnPress<T>(this T button) where T : MButton
    {
        button.ActsOnPress = true;
        return button;
    }

    /// <summary>Makes a double-click count as one click, for buttons where a second click undoes the first.</summary>
    public static T AsSwitch<T>(this T button) where T : MButton
    {
        button.IsSwitch = true;
        return button;
    }

    /// <summary>Creates a wide button. Its content moves down with the background while it is pressed.</summary>
    static T CreateWideButton<T>(T button, string key, Color color, string icon) where T : MButton
    {
        var content = new Row { Align = Anchor.Center, Spacing = 10, Padding = new(24, 0) };
        Image background = TintedImage("UI/Button_1", color);
        button.Text = Line(key);
        button.Text.Color = Palette.TextColorOn(color);
        button.Icon = new Image { Color = Palette.IconColorOn(color), KeepsAspect = true, CatchesPointer = false };
        var root = new SceneObject("root") { background, content, new SceneObject("icon", active: icon != "") { new LayoutSize(36, 36), button.Icon }, button.Text.Object };
        if (icon != "")
            button.Icon.Sprite = Sprite("UI/icons#" + icon);
        var style = new ButtonStyle
        {
            PressedSprite = Sprite("UI/Button_1_Pressed"),
            PressedChanged = isPressed => content.Padding = content.Padding with { Bottom = isPressed ? 0 : 8, Top = isPressed ? 10 : 0 },
        };
        return CreateButton(button, root, style, key).Sized(height: ButtonHeight);
    }

    static T CreateRoundButton<T>(T button, string icon, float size, Color? iconColor = null) where T : MButton
    {
        button.Icon = StaticImage("UI/icons#" + icon);
        var root = new SceneObject("root") { new LayoutSize(0, 0), new Image { Sprite = Sprite("UI/panel#touch") }, new SceneObject("icon") { UiRect.At(Anchor.Center, new(size * 0.6f)), button.Icon } };
        var style = new ButtonStyle { PressedSprite = Sprite("UI/panel#touch-pressed"), PressedChanged = isPressed => button.Icon.Color = isPressed ? Palette.Ink : iconColor ?? Color.White };
        return CreateButton(button, root, style, icon).Sized(size, size);
    }

    /// <summary>Creates a working button from its visuals.</summary>
    static T CreateButton<T>(T button, SceneObject root, ButtonStyle style, string name = "") where T : MButton
    {
        button.Config = DefaultButtonConfig;
        button.CanvasGroup = new UiGroup();
        button.BackgroundImage = root.Get<Image>();
        style.Button = button;
        button.Root = root.Add(UiRect.Fill());
        _ = new SceneObject(name == "" ? "button" : name) { button, button.CanvasGroup, style, new Highlight { Background = button.BackgroundImage! }, new Column(), root.Growing() };
        return button;
    }
}
