using Mirevale.Menus.Rewards;
using Mirevale.Progression.Daily;
using Mirevale.Services.Ads;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Daily;

/// <summary>Lays out the screen, with the gift on the left and the calendar on the right, or below it in portrait windows.</summary>
public partial class DailyScreen
{
    internal const float DaySpacing = 16;
    const int Columns = 4, PortraitColumns = 3;
    const float GiftWidth = 340, ButtonHeight = 76, PortraitGiftHeight = 540;

    static SceneObject CreateRow() => new("row") { new LayoutSize(0, 0) { Flexible = 1 }, new Row { Spacing = DaySpacing, Stretches = true } };

    [Screen(typeof(DailyScreenData))]
    static SceneObject BuildScreen()
    {
        OutlinedText day = UiKit.OutlinedTitle().Centered().Sized(height: 36);
        var screen = new DailyScreen
        {
            HidesAdBanner = true,
            HideOnBackgroundClick = true,
            ClaimButton = UiKit.Button(color: Palette.Sun).Sized(height: ButtonHeight),
            ClaimNextDayButton = UiKit.Button("Daily.NextDay", Palette.Violet, "video"),
            CloseButton = UiKit.Button("Daily.Close", Palette.Sun).Sized(height: ButtonHeight),
            CurrentDayText = day.Text, CurrentRewardText = UiKit.Line().Centered(),
            CurrentRewardDrawer = RewardDrawerBasic.Build(new Template("Prize", CreateRewardDrawer)),
            DailyRewardDrawersContainer = new("days") { UiRect.Fill(new Insets(GiftWidth + 24, 0, 0, 0)), new PortraitRect(UiRect.Fill(new Insets(0, 0, 0, PortraitGiftHeight + 24))), new Column { Spacing = DaySpacing } },
            DailyRewardDrawerTemplate = new("Day", DailyRewardDrawer.Build),
            UnlockProductAudioInfo = AudioInfoSO.Get("Purchase"),
        };
        screen.ClaimNextDayButton.Object.Add(new RewardedAdVisibility());
        screen.Gift = Gift.Build(screen.CurrentRewardDrawer.DrawersContainer);
        return UiKit.Page(screen, UiKit.Title("Daily.Title"), UiKit.CurrencyRow(), new SceneObject("content")
        {
            new Image { Color = Color.Clear },   // keeps clicks that just miss a button from closing the screen
            new SceneObject("today")
            {
                UiRect.Along(Anchor.Left, GiftWidth), new PortraitRect(UiRect.Along(Anchor.Top, PortraitGiftHeight)),
                UiKit.PanelImage("card"), new Column { Padding = 14, Spacing = 14 },
                screen.Gift.Object.With(new SceneObject("texts")
                {
                    UiRect.Along(Anchor.Top, 90), new Column { Padding = new(16, 20), Spacing = 4 }, day.Object, screen.CurrentRewardText.Object,
                }).Growing(),
                new SceneObject("buttons") { new LayoutSize { Min = new(float.NaN, ButtonHeight) }, new Column { Spacing = 12 }, screen.ClaimButton.Object, screen.ClaimNextDayButton.Object, screen.CloseButton.Object },
            },
            screen.DailyRewardDrawersContainer,
        }.Growing());
    }

    /// <summary>Creates the reward's icon. The amount is already on the claim button.</summary>
    static SceneObject CreateRewardDrawer()
    {
        var drawer = new RewardDrawerCurrency { Root = UiRect.Fill(), CurrencyIcon = new() { KeepsAspect = true, CatchesPointer = false }, CurrencyText = UiKit.Number() };
        drawer.CurrencyText.Object.Active = false;
        return new("prize") { drawer.Root, drawer, new SceneObject("picture") { drawer.CurrencyIcon }, drawer.CurrencyText.Object };
    }
}
