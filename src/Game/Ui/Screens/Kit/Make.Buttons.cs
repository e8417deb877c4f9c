namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    const float ButtonHeight = 64;

    /// <summary>With a text, an icon or both.</summary>
    public static MButton Button(string key = "", Color? color = null, string icon = "") => Dress(new MButton(), key, color ?? Paint.Grey, icon);

    /// <summary>With an icon alone.</summary>
    public static MButton IconButton(string icon, Color? color = null) => JustIcon(Button("", color, icon));

    /// <summary>Escape presses it too.</summary>
    public static CloseButton CloseButton() => JustIcon(Dress(new CloseButton(), "", Paint.Grey, "close"));

    /// <summary>Shows a price after its text.</summary>
    public static BuyProductMButton PriceButton(string key = "", Color? color = null)
    {
        BuyProductMButton button = Dress(new BuyProductMButton(), key, color ?? Paint.Sun, "");
        button.PriceText = Number();
        button.PriceText.Color = button.Text!.Color;
        button.Root.Object.Add(button.PriceText.Object);
        return button;
    }

    /// <summary>For the held-down controls of the levels, which make no sound.</summary>
    public static T Silent<T>(this T button) where T : MButton
    {
        button.Config = Assets.Get<MButtonConfig>("UI/Buttons/Silent")!;
        return button;
    }

    static T JustIcon<T>(T button) where T : MButton
    {
        button.Text!.Object.Active = false;
        button.Get<ButtonLook>()!.Sides = 0;
        return button.Sized(width: ButtonHeight);
    }

    static T Dress<T>(T button, string key, Color color, string icon) where T : MButton
    {
        Color ink = Paint.On(color);
        var face = new Image { Sprite = Sprite("Sprites/UI/Button_1"), Mode = ImageMode.Sliced, Color = color, Shader = Assets.Get<Shader>("UI/Ramp") };
        var content = new Row { Align = Spot.Center, Spacing = 10 };
        button.Config = Assets.Get<MButtonConfig>("UI/Buttons/Usual")!;
        button.BackgroundImage = face;
        button.Text = Line(key);
        button.Text.Color = ink;
        button.Icon = new Image { Color = ink, CatchesPointer = false };
        var root = new SceneObject("root") { new LayoutSize { Flexible = 1 }, face, content, new SceneObject("icon", active: icon != "") { new LayoutSize(36, 36), button.Icon }, button.Text.Object };
        if (icon != "")
            button.Icon.Sprite = Sprite("UI/icons#" + icon);
        button.Root = root.Add(UiRect.Fill());
        button.CanvasGroup = new UiGroup();
        _ = new SceneObject(key != "" ? key : icon != "" ? icon : "button")
        {
            button, button.CanvasGroup, new Column(), new LayoutSize(height: ButtonHeight), new ButtonLook { Button = button, Content = content }, root,
        };
        return button;
    }
}
