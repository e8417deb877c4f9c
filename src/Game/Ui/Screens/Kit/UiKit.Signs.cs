using Mirevale.Economy.Currencies;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>Creates an inbox row with an icon, a title, a date and a badge.</summary>
    public static MButton InboxMessageButton(Component drawer, Image icon, Label title, Label date, UINotificationDrawer badge)
    {
        Image disc = Picture(60);
        (disc.Sprite, disc.Color) = (Sprite("FX/effects#disc"), Palette.Panel);
        disc.Object.Add(new Row { Align = Anchor.Center });
        disc.Object.Add(icon.Object);
        return EntryButton(drawer, disc, new SceneObject("texts") { new Column { Spacing = 2 }, title.Object, date.Object }.Growing(), Icon("next", 32)).With(badge);
    }

    /// <summary>Creates a badge for an element's upper right corner. It shows a number or just a dot.</summary>
    public static UINotificationDrawer Badge()
    {
        UiRect root = UiRect.At(Anchor.TopRight, new(40, 40), new(-8, -8)).Floating();
        root.Pivot = Anchor.Center;
        var badge = new UINotificationDrawer { Root = root, Icon = StaticImage("UI/panel#badge-new"), TextBackground = StaticImage("UI/panel#badge"), Text = Text("text", "", 18).Centered() };
        _ = new SceneObject("badge")
        {
            root, badge,
            new SceneObject("new") { UiRect.At(Anchor.Center, new(24)), badge.Icon },
            new SceneObject("ready") { badge.TextBackground, badge.Text.Object },
        };
        return badge;
    }

    /// <summary>Creates a counter that shows how much of a currency the player has.</summary>
    public static CurrencyText Currency(CurrencyType type)
    {
        UiRect rect = UiRect.At(Anchor.Left, new(50, 50), new(-10, 0)).Floating();
        var counter = new CurrencyText { CurrencyType = type, Text = Number(), Notification = Badge(), PlusIcon = new("plus") { new LayoutSize(24, 24), StaticImage("UI/icons#plus") } };
        counter.Text.Truncates = false;
        counter.Button = CreateButton(new MButton(), new("root")
        {
            PanelImage("counter"), new Row { Align = Anchor.Right, Spacing = 8, Padding = new(48, 0, 16, 0) },
            new SceneObject("icon") { rect, StaticImage($"Sprites/TextIcons#{type}") },
            counter.Text.Object, counter.PlusIcon,
        }, new ButtonStyle()).Sized(height: 48).With(counter.Notification);
        counter.Button.Object.Get<LayoutSize>()!.Min = new(132, float.NaN);   // grows for large amounts
        AttachDrawer(counter, counter.Button.Object);
        return counter;
    }

    /// <summary>Creates a row of counters for all currencies shown in the menu.</summary>
    public static SceneObject CurrencyRow() => Row([.. CurrencyButtons()]);

    /// <summary>Adds currency counters to a page's header, before the close button.</summary>
    public static void AddToHeader(MButton closeButton, params CurrencyType[] currencies)
    {
        foreach (CurrencyType currency in currencies)
            closeButton.Object.Parent!.Add(Currency(currency).Object);
        closeButton.Object.SiblingIndex = int.MaxValue;
    }

    /// <summary>Creates the main menu's currency counters. Clicking one opens the store, except for gems, which aren't sold.</summary>
    public static IEnumerable<UiElement> CurrencyShopButtons() => CurrencyInfo.All.Where(static currency => currency.IsInMenu).Select(static currency =>
    {
        CurrencyText counter = Currency(currency.Type);
        counter.ClickableToShop = currency.Type != CurrencyType.Gems;
        return (UiElement)counter.Button;
    });

    /// <summary>Creates currency counters to be placed individually.</summary>
    public static IEnumerable<UiElement> CurrencyButtons() => CurrencyInfo.All.Where(static currency => currency.IsInMenu).Select(static currency => (UiElement)Currency(currency.Type).Button);

    /// <summary>Creates a progress bar.</summary>
    /// <param name="coveredWidth">How much of the left end an icon covers. This part is never filled.</param>
    public static UIFillbar Bar(float coveredWidth = 0)
    {
        var bar = new UIFillbar { FillGradient = Utils.FromColor(Color.White), FillImage = PanelImage("bar-fill"), LateFillImage = PanelImage("bar-fill"), LateSmoothTime = 0.6f };
        bar.LateFillImage.Color = Color.White.Faded(0.4f);
        _ = new SceneObject("bar")
        {
            bar, new LayoutSize(200, 24), PanelImage("bar"),
            new SceneObject("fills") { UiRect.Fill(new Insets(4 + coveredWidth, 4, 4, 4)), new SceneObject("recent loss") { UiRect.Fill(), bar.LateFillImage }, new SceneObject("current") { UiRect.Fill(), bar.FillImage } },
        };
        return bar;
    }

    public static StarRow Stars(float size = 40)
    {
        var row = new StarRow();
        var stars = new SceneObject("stars") { row, new Row { Spacing = 4 } };
        for (int i = 1; i <= 3; i++)
            stars.Add(new SceneObject($"star{i}") { new LayoutSize(size, size), StaticImage("UI/star#grey") });
        return row;
    }

    /// <summary>Creates a short label on a coloured background.</summary>
    public static Label Tag(string key = "", Color? color = null)
    {
        Color background = color ?? Palette.Grey;
        Label text = Text("text", key, 15, Palette.TextColorOn(background));
        Image panel = PanelImage("tag");
        panel.Color = background;
        _ = new SceneObject("tag") { panel, new Row { Align = Anchor.Center, Padding = new(12, 2) }, new LayoutSize(height: 28), text.Object };
        return text;
    }

    /// <summary>Creates a "New" sign for an element's upper left corner.</summary>
    public static SceneObject NewBadge() =>
        new("new") { UiRect.At(Anchor.TopLeft, new(72, 28), new(8, -8)).Floating(), ((UiElement)Tag("LevelButton.New", Palette.Sun).Slanted()).Object };

    public static SimpleRotationAnimator Spinner()
    {
        var spinner = new SimpleRotationAnimator { _speed = -180 };
        _ = new SceneObject("spinner") { new LayoutSize(64, 64), new KeepAspect(), spinner, StaticImage("UI/panel#spinner") };
        return spinner;
    }

    public static Countdown Countdown()
    {
        var countdown = new Countdown { Text = Number() };
        countdown.Text.Object.Add(countdown);
        return countdown;
    }
}
