using Mirevale.Menus.Rewards;

namespace Mirevale.Menus.Goals;

public partial class StatTrackerDrawer
{
    const float Height = 106;

    static readonly Vector2 ButtonSize = new(150, 72);

    [Template("Prefabs/UI/StatTracker")]
    static SceneObject BuildCard()
    {
        var card = new StatTrackerDrawer
        {
            Group = new(), IconImage = UiKit.Picture(80), GoalText = UiKit.Line(), ProgressBar = UiKit.Bar().Sized(width: 60).Growing(), ProgressText = UiKit.Caption(),
            ClaimRewardButton = UiKit.Button(color: Palette.Grey).Sized(ButtonSize.X, ButtonSize.Y),
            RewardDrawer = RewardDrawerBasic.Build(new Template("Currency", CreateCurrencyDrawer)),
            DoneCheckmark = new("done", active: false) { new LayoutSize(ButtonSize.Y, ButtonSize.Y), UiKit.Picture("UI/panel#tick", 56).Object },
        };
        card.ClaimRewardButton.Object.Name = "claim";
        card.GoalText.FontSize = 20;
        card.ReadyDot = new("ready") { UiRect.At(Anchor.TopRight, new(24), new(4, 4)).Floating(), new Image { Sprite = Assets.Get<Sprite>("UI/panel#badge"), CatchesPointer = false } };
        SceneObject button = card.ClaimRewardButton.Root.Object;
        button.Add(new SceneObject("reward") { UiRect.Fill(new Insets(8, 10, 8, 6)).Floating(), card.RewardDrawer.DrawersContainer });
        button.Add(card.ReadyDot);
        SceneObject texts = UiKit.Column(card.GoalText, card.ProgressRow = UiKit.Row(card.ProgressBar, card.ProgressText)).Growing();
        SceneObject body = UiKit.Entry([card.IconImage, texts, card.ClaimRewardButton, card.DoneCheckmark]);
        body.Add(card.Body = UiRect.Fill());
        body.Add(card.Group);
        card.BackgroundImage = body.Get<Image>()!;
        (card.BackgroundImage.Sprite, card.BackgroundImage.Shader) = (Assets.Get<Sprite>("UI/panel#goal"), Assets.Get<Shader>("UI/Ramp"));
        card.BackgroundImage.CatchesPointer = false;   // lets the player aim through the card during a level
        return new("StatTracker") { card, new LayoutSize(0, Height), body };
    }

    /// <summary>Creates a currency display that fits on one line.</summary>
    static SceneObject CreateCurrencyDrawer()
    {
        var drawer = new RewardDrawerCurrency { Root = UiRect.Fill(), CurrencyText = UiKit.Number(), CurrencyIcon = UiKit.Picture(36) };
        SceneObject line = UiKit.CenteredRow(drawer.CurrencyText, drawer.CurrencyIcon);
        line.Add(drawer.Root);
        line.Add(drawer);
        return line;
    }
}
