using Mirevale.Hud.Widgets;
using Mirevale.Ui.Layout;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.Campaign;

public partial class CampaignUI
{
    const float HeartSize = 44, Margin = 24, PlayButtonWidth = 330;
    const float PortraitLevelCardBottom = 160;   // leaves room for the play button
    const float PortraitTopMargin = 104;   // leaves room for the buttons in the top corners

    internal static CampaignUI Build()
    {
        var ui = new CampaignUI
        {
            ExitButton = UiKit.IconButton("back").ShowingKey(InputAction.Back),
            InfoButton = UiKit.IconButton("info"),
            CampaignNameText = UiKit.Heading(),
            Healthbar = Healthbar_Hearts.Build(HeartSize),
            CollectedMoneyText = UiKit.Number(),
            LevelText = UiKit.Heading(),
            ProgressText = UiKit.Caption(),
            Danger = DangerRating.Build(),
            PlayButton = UiKit.MainButton("Campaign.Play", "play"),
            ClaimButton = UiKit.MainButton("Campaign.Claim", "gift"),
            ReplayDrawer = VideoReplayDrawer.Build(),
            RouteCards = [CampaignRouteCard.Build(InputAction.Up, "up"), CampaignRouteCard.Build(InputAction.Down, "down")],
            InfoScreenTemplate = Assets.Get<Template>(CampaignRulesTemplate.Path)!,
            HeartLostAudio = AudioInfoSO.Get("HeartLost"),
            HeartLostSting = AudioInfoSO.Get("HeartSting"),
        };
        ui.CollectedMoneyText.Truncates = false;
        ui.ResourcesPanel = UiKit.Corner(Anchor.TopRight, CreateCapsule(ui.Healthbar), UiKit.Counter(UiKit.Picture("Sprites/TextIcons#Money", 44), ui.CollectedMoneyText));
        ui.LevelCard = new("level")
        {
            UiRect.At(Anchor.BottomLeft, new(470, 92), new(Margin)), new PortraitRect(CreateBottomRect(92, PortraitLevelCardBottom)), UiKit.PanelImage("card"),
            new Column { Spacing = 6, Padding = new(24, 14) }, ui.LevelText.Object, UiKit.Row(ui.Danger.Growing(), ui.ProgressText),
        };
        var replayPortraitRect = new PortraitRect(UiRect.At(Anchor.TopLeft, VideoReplayDrawer.Size, new(Margin, -PortraitTopMargin)));
        ui.StepPanel = new("step")
        {
            ui.LevelCard,
            new SceneObject("play") { UiRect.At(Anchor.BottomRight, new(PlayButtonWidth, 112), new(-Margin, Margin)), new PortraitRect(CreateBottomRect(112, Margin)), new Column { Align = Anchor.Bottom }, ui.PlayButton.Object, ui.ClaimButton.Object },
            new SceneObject("replay") { UiRect.At(Anchor.BottomRight, VideoReplayDrawer.Size, new(-PlayButtonWidth - 2 * Margin, Margin)), replayPortraitRect, new Column(), ui.ReplayDrawer.Object },
        };
        ui.ForkPanel = new("fork") { UiRect.Along(Anchor.Bottom, 140, inset: Margin), new Row { Spacing = Margin, Align = Anchor.Center } };
        foreach (CampaignRouteCard card in ui.RouteCards)
            ui.ForkPanel.Add(((UiElement)card).Object);
        ui.BottomPanel = new("bottom") { ui.StepPanel, ui.ForkPanel };
        ui.FreeModePanel = new("free mode") { UiRect.At(Anchor.Bottom, new(560, 56), new(0, Margin)), CreateCapsule(UiKit.Line("Campaign.FreePlay").Centered()), ui.FreePlay };
        _ = new SceneObject("overlay", active: false) { new Canvas { Order = CanvasOrder.Tutorial - 1 }, ui, UiKit.Corner(Anchor.TopLeft, ui.ExitButton, CreateCapsule(ui.CampaignNameText), ui.InfoButton), ui.ResourcesPanel, ui.BottomPanel, ui.FreeModePanel };
        return ui;
    }

    static UiRect CreateBottomRect(float height, float bottomOffset)
    {
        UiRect rect = UiRect.Along(Anchor.Bottom, height, inset: Margin);
        rect.Shift = new(0, bottomOffset);
        return rect;
    }

    static SceneObject CreateCapsule(UiElement content) => new("capsule") { UiKit.PanelImage("counter"), new Row { Padding = new(20, 0), Align = Anchor.Center }, new LayoutSize(height: 56), content.Object };
}
