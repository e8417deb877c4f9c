using Mirevale.Menus;

namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    /// <summary>Sits on the upper right corner of the piece that it is added to.</summary>
    public static UINotificationDrawer Badge()
    {
        UiRect root = UiRect.At(Spot.TopRight, new(40, 40), new(8, 8));
        (root.Floats, root.Pivot) = (true, Spot.Center);
        var badge = new UINotificationDrawer { Root = root, Icon = Drawing("UI/icons#plus"), Text = Small() };
        (badge.Text.Align, badge.Text.Color, badge.Text.FontSize) = (TextAlign.Center, Paint.Cream, 18);
        _ = new SceneObject("badge") { root, badge, Drawing("UI/panel#badge"), new SceneObject("icon") { UiRect.At(Spot.Center, new(20, 20)), badge.Icon }, badge.Text.Object };
        return badge;
    }

    /// <summary>What the player has of a currency.</summary>
    public static CurrencyText Currency(CurrencyType type)
    {
        var plus = new SceneObject("plus") { new LayoutSize(24, 24), Drawing("UI/icons#plus") };
        var counter = new CurrencyText { CurrencyType = type, Text = Number(), PlusIcon = plus, Button = new MButton { Config = UsualButton } };
        UiRect icon = UiRect.At(Spot.Left, new(50, 50), new(-10, 0));
        icon.Floats = true;
        var root = new SceneObject("root")
        {
            new LayoutSize { Flexible = 1 }, Plate("counter"), new Row { Align = Spot.Right, Spacing = 8, Padding = new(48, 0, 16, 0) },
            new SceneObject("icon") { icon, Drawing($"Sprites/TextIcons#{type}") }, counter.Text.Object, plus,
        };
        counter.Button.Root = root.Add(UiRect.Fill());
        _ = new SceneObject(type.ToString()) { counter, counter.Button, new Column(), new LayoutSize(132, 48), root };
        return counter;
    }

    /// <summary>Shows how much of something is reached.</summary>
    public static UIFillbar Bar()
    {
        var bar = new UIFillbar { FillGradient = new([(0, Color.White)]), FillImage = Plate("bar-fill"), FillMask = new ClipRect(), LateFillMask = new ClipRect() };
        var late = Plate("bar-fill");
        late.Color = Color.White.Faded(0.4f);
        _ = new SceneObject("bar")
        {
            (bar.RectT = UiRect.Fill()), bar, new LayoutSize(200, 24), Plate("bar"),
            new SceneObject("late") { UiRect.Fill(4), bar.LateFillMask, new SceneObject("fill") { late } },
            new SceneObject("now") { UiRect.Fill(4), bar.FillMask, new SceneObject("fill") { bar.FillImage } },
        };
        return bar;
    }

    public static StarRow Stars(int most = 3)
    {
        var row = new StarRow();
        var o = new SceneObject("stars") { row, new Row { Spacing = 4 } };
        for (int i = 0; i < most; i++)
            o.Add(new SceneObject($"star{i + 1}") { new LayoutSize(40, 40), Drawing("UI/star#grey") });
        return row;
    }

    /// <summary>A word on a coloured ground.</summary>
    public static Label Tag(string key = "", Color? color = null)
    {
        Label text = Small(key);
        Image ground = Plate("tag");
        (ground.Color, text.Color) = (color ?? Paint.Grey, Paint.On(color ?? Paint.Grey));
        _ = new SceneObject("tag") { ground, new Row { Align = Spot.Center, Padding = new(12, 2) }, new LayoutSize(height: 28), text.Object };
        return text;
    }

    /// <summary>Turns while the player has to wait.</summary>
    public static Spinner Spinner()
    {
        var spinner = new Spinner();
        _ = new SceneObject("spinner") { new LayoutSize(64, 64), new KeepAspect(), spinner, Drawing("UI/panel#spinner") };
        return spinner;
    }

    /// <summary>The time that is left.</summary>
    public static Countdown Countdown()
    {
        var countdown = new Countdown { Text = Number() };
        countdown.Text.Object.Add(countdown);
        return countdown;
    }
}
