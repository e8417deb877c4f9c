using Mirevale.Menus.Rewards;

namespace Mirevale.Menus.Daily;

/// <summary>A day in the reward calendar.</summary>
public class DailyRewardDrawer : Component
{
    const float PastAlpha = 0.3f, ArrowSize = 32;

    public UiRect Root;
    public UiGroup Group;
    public Image Background;
    public Label Text;
    public RewardDrawerBasic RewardDrawer;

    /// <summary>The arrow from the previous day. Hidden on the first card of each row.</summary>
    public Image NextArrow;
    public Image SelectionImage;
    public SceneObject Tick;

    /// <summary>Adapts the day's card to its position in the calendar. The last day has the best reward, so its card is twice as wide.</summary>
    public void SetLayout(bool isFirstInRow, bool isLast)
    {
        NextArrow.Object.Parent!.Active = !isFirstInRow;
        if (!isLast)
            return;
        Background.Sprite = Assets.Get<Sprite>("Menus/shop#Epic");
        LayoutSize size = Get<LayoutSize>()!;
        (size.Preferred, size.Flexible) = (new(DailyScreen.DaySpacing, 0), 2);
    }

    /// <param name="currentDay">The index of the day the player can claim next.</param>
    public void Draw(int day, int currentDay, Reward reward)
    {
        RewardDrawer.Draw(reward);
        Text.Text = MFormat.Localize("daily.day_text", day + 1);
        (Text.Color, NextArrow.Color) = day == currentDay ? (Palette.Sun, Palette.Sun) : (Palette.Cream, Palette.Muted);
        Group.Alpha = day < currentDay ? PastAlpha : 1;
        SelectionImage.Object.Active = day == currentDay;
        Tick.Active = day < currentDay;
    }

    public void MarkClaimed()
    {
        Group.TweenAlpha(PastAlpha, 0.4f);
        Tick.Active = true;
        Tick.Stamp(0.25f);
    }

    internal static SceneObject Build()
    {
        var day = new DailyRewardDrawer
        {
            Root = UiRect.Fill(), Group = new(), Background = UiKit.PanelImage("card"), Text = UiKit.Line().Centered(), RewardDrawer = RewardDrawerBasic.Build(new Template("Currency", CreateCurrencyDrawer)).Sized(0, 0).Growing(),
            NextArrow = new() { Sprite = Assets.Get<Sprite>("UI/icons#next"), CatchesPointer = false }, SelectionImage = UiKit.PanelImage("card-chosen"),
        };
        UiRect arrowRect = UiRect.At(Anchor.Left, new(ArrowSize), new(-DailyScreen.DaySpacing / 2, 0));
        arrowRect.Pivot = Anchor.Center;
        return new("day")
        {
            day.Root, day, new LayoutSize(0, 0) { Flexible = 1 },
            new SceneObject("card")
            {
                day.Group, day.Background, new Column { Padding = new(36, 20, 36, 14), Spacing = 8 },
                new SceneObject("selection", active: false) { UiRect.Fill().Floating(), day.SelectionImage },
                day.Text.Object, day.RewardDrawer.DrawersContainer,
            },
            (day.Tick = new("tick") { UiRect.At(Anchor.Center, new(64)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#tick"), CatchesPointer = false } }),
            new SceneObject("arrow")
            {
                arrowRect, new Image { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Color = Palette.Ink, CatchesPointer = false },
                new SceneObject("icon") { UiRect.At(Anchor.Center, new(20)), day.NextArrow },
            },
        };
    }

    /// <summary>Creates a currency display with a larger number than usual.</summary>
    static SceneObject CreateCurrencyDrawer()
    {
        var drawer = new RewardDrawerCurrency { Root = UiRect.Fill(), CurrencyIcon = new() { KeepsAspect = true, CatchesPointer = false }, CurrencyText = UiKit.Number().Centered() };
        drawer.CurrencyText.FontSize = 28;
        return new("amount")
        {
            drawer.Root, drawer, new Column { Spacing = 6 },
            new SceneObject("picture") { new LayoutSize(0, 0) { Flexible = 1 }, drawer.CurrencyIcon }, drawer.CurrencyText.Object,
        };
    }
}
