using Mirevale.Menus.Shop;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float ButtonHeight = 64;

    static MButtonConfig DefaultButtonConfig => Assets.Get<MButtonConfig>("UI/Buttons/Usual")!;

    /// <summary>With a text, an icon or both. A yellow one is what most players want next, and has the main keys; but no film starts by the space bar, which whoever goes on hits without reading.</summary>
    public static MButton Button(string key = "", Color? color = null, string icon = "")
    {
        MButton button = CreateWideButton(new MButton(), key, color ?? Palette.Grey, icon);
        return color != Palette.Sun ? button : icon == "video" ? button.WithKey(InputAction.Confirm) : button.WithMainKeys();
    }

    /// <summary>What most players want next, on a screen that has little else.</summary>
    public static MButton MainButton(string key, string icon = "") => Button(key, icon: icon).AsMainButton();

    /// <summary>Makes a main button of it, where only what is shown tells which one that is.</summary>
    public static MButton AsMainButton(this MButton button)
    {
        button.SetBackgroundColor(Palette.Sun);
        (button.Text!.FontSize, button.Text.Color, button.Icon!.Color) = (44, Palette.TextColorOn(Palette.Sun), Palette.IconColorOn(Palette.Sun));
        button.Icon.Object.Get<LayoutSize>()!.Preferred = new(64);
        button.Object.Get<LayoutSize>()!.Preferred = new(float.NaN, 112);
        return button.WithMainKeys();
    }

    /// <summary>Shows a price after its text.</summary>
    public static BuyProductMButton PriceButton(string key = "", Color? color = null)
    {
        BuyProductMButton button = CreateWideButton(new BuyProductMButton(), key, color ?? Palette.Sun, "");
        button.PriceText = Number();
        button.PriceText.Color = button.Text!.Color;
        button.Root.Object.Add(button.PriceText.Object);
        return button;
    }

    /// <summary>Round, with an icon alone; in a level it is as large as a thumb needs.</summary>
    public static MButton IconButton(string icon, float size = 56) => Round(new MButton(), icon, size);

    /// <summary>An icon without a ground of its own, for several that share one.</summary>
    public static MButton PlainIconButton(string icon, float size = 56)
    {
        MButton button = IconButton(icon, size);
        button.Get<ButtonStyle>()!.PressedChanged += isPressed => button.BackgroundImage!.Color = isPressed ? Color.White : Color.Clear;
        return button;
    }

    /// <summary>Stands out among the others.</summary>
    public static MButton IconButton(string icon, float size, Color color)
    {
        MButton button = Round(new MButton(), icon, size, Palette.IconColorOn(color));
        (button.BackgroundImage!.Sprite, button.BackgroundImage.Color) = (Sprite("UI/panel#touch-colour"), color);
        return button;
    }

    /// <summary>A square with a picture on a light ground, which shows dark things too.</summary>
    public static MButton Tile(float size, float picture)
    {
        var button = new MButton { Icon = new Image { KeepsAspect = true, CatchesPointer = false } };
        var root = new SceneObject("root")
        {
            new LayoutSize(0, 0), PanelImage("tile"), new SceneObject("picture") { UiRect.At(Anchor.Center, new(picture)), button.Icon },
        };
        return BuildButton(button, root, new ButtonStyle(), "tile").Sized(size, size);
    }

    /// <summary>Drawn as a whole, once as it is and once pressed. Its text stands in the middle, and the other parts below.</summary>
    public static MButton PictureButton(Sprite usual, Sprite pressed, params Element[] parts)
    {
        var button = new MButton { Text = Line().Centered() };
        var root = new SceneObject("root") { new Image { Sprite = usual }, new Column { Align = Anchor.Center }, button.Text.Object };
        return BuildButton(button, AddPieces(root, parts), new ButtonStyle { PressedSprite = pressed });
    }

    /// <summary>Of whatever its class has drawn.</summary>
    public static MButton Button(Component drawer, SceneObject drawn) => AttachDrawer(drawer, Button(drawn));

    public static MButton Button(SceneObject drawn) => BuildButton(new MButton(), drawn, new ButtonStyle());

    /// <summary>Counts a number up or down: "+" or "−".</summary>
    public static MButton Stepper(string sign)
    {
        MButton button = Button().Sized(40, 44);
        (button.Text!.Text, button.Text.FontSize) = (sign, 30);
        button.Text.Object.Parent!.Get<Row>()!.Padding = default;
        return button;
    }

    /// <summary>Escape presses it too.</summary>
    public static CloseButton CloseButton() => Round(new CloseButton(), "close", 56);

    /// <summary>Says what it means to close the screen.</summary>
    public static CloseButton CloseButton(string key, string icon = "") => CreateWideButton(new CloseButton(), key, Palette.Grey, icon);

    /// <summary>For the held-down controls of the levels, which make no sound.</summary>
    public static T Silent<T>(this T button) where T : MButton
    {
        button.Config = Assets.Get<MButtonConfig>("UI/Buttons/Silent")!;
        return button;
    }

    /// <summary>For what the player does in flight: it doesn't wait until he lets go.</summary>
    public static T ActingOnPress<T>(this T button) where T : MButton
    {
        button.ActsOnPress = true;
        return button;
    }

    /// <summary>Its content stands a little high, and sinks with the ground.</summary>
    static T CreateWideButton<T>(T button, string key, Color color, string icon) where T : MButton
    {
        var content = new Row { Align = Anchor.Center, Spacing = 10, Padding = new(24, 0) };
        Image ground = TintedImage("UI/Button_1", color);
        button.Text = Line(key);
        button.Text.Color = Palette.TextColorOn(color);
        button.Icon = new Image { Color = Palette.IconColorOn(color), KeepsAspect = true, CatchesPointer = false };
        var root = new SceneObject("root") { ground, content, new SceneObject("icon", active: icon != "") { new LayoutSize(36, 36), button.Icon }, button.Text.Object };
        if (icon != "")
            button.Icon.Sprite = Sprite("UI/icons#" + icon);
        var look = new ButtonStyle
        {
            PressedSprite = Sprite("UI/Button_1_Pressed"),
            PressedChanged = isPressed => content.Padding = content.Padding with { Bottom = isPressed ? 0 : 8, Top = isPressed ? 10 : 0 },
        };
        return BuildButton(button, root, look, key).Sized(height: ButtonHeight);
    }

    static T Round<T>(T button, string icon, float size, Color? iconColor = null) where T : MButton
    {
        button.Icon = StaticImage("UI/icons#" + icon);
        var root = new SceneObject("root") { new LayoutSize(0, 0), new Image { Sprite = Sprite("UI/panel#touch") }, new SceneObject("icon") { UiRect.At(Anchor.Center, new(size * 0.6f)), button.Icon } };
        var look = new ButtonStyle { PressedSprite = Sprite("UI/panel#touch-pressed"), PressedChanged = isPressed => button.Icon.Color = isPressed ? Palette.Ink : iconColor ?? Color.White };
        return BuildButton(button, root, look, icon).Sized(size, size);
    }

    /// <summary>Makes a button of what is seen of it.</summary>
    static T BuildButton<T>(T button, SceneObject root, ButtonStyle look, string name = "") where T : MButton
    {
        button.Config = DefaultButtonConfig;
        button.CanvasGroup = new UiGroup();
        button.BackgroundImage = root.Get<Image>();
        look.Button = button;
        button.Root = root.Add(UiRect.Fill());
        _ = new SceneObject(name == "" ? "button" : name) { button, button.CanvasGroup, look, new Highlight { Background = button.BackgroundImage! }, new Column(), root.Growing() };
        return button;
    }
}
