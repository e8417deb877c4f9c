using Mirevale.Hud.Widgets;
using Mirevale.Ui.Layout;
using Mirevale.Ui.Media.Videos;

namespace Mirevale.Menus.Campaign;

public partial class CampaignUI
{
    const float HeartSize = 44, Edge = 24, PlayWidth = 330;

    /// <summary>In an upright window the level's card stands above the button.</summary>
    const float UprightPlay = 160;

    /// <summary>Below the upper corners.</summary>
    const float UprightTop = 104;

    internal static CampaignUI Build()
    {
        var ui = new CampaignUI
        {
            ExitButton = Make.IconButton("back").Showing(InputAction.Back),
            InfoButton = Make.IconButton("info"),
            CampaignNameText = Make.Heading(),
            Healthbar = Healthbar_Hearts.Build(HeartSize),
            CollectedMoneyText = Make.Number(),
            LevelText = Make.Heading(),
            ProgressText = Make.Small(),
            Danger = DangerMasks.Build(),
            PlayButton = Make.MainButton("Campaign.Play", "play"),
            ClaimButton = Make.MainButton("Campaign.Claim", "gift"),
            LastSeconds = VideoReplayDrawer.Build(),
            WayCards = [CampaignWayCard.Build(InputAction.Up, "up"), CampaignWayCard.Build(InputAction.Down, "down")],
            InfoScreenTemplate = Assets.Get<Template>(CampaignRules.Path)!,
            HeartLostAudio = AudioInfoSO.Named("HeartLost"),
            HeartLostSting = AudioInfoSO.Named("HeartSting"),
        };
        ui.CollectedMoneyText.Truncates = false;
        ui.ResourcesPanel = Make.Corner(Anchor.TopRight, Capsule(ui.Healthbar), Make.Counter(Make.Picture("Sprites/TextIcons#Money", 44), ui.CollectedMoneyText));
        ui.LevelCard = new("level")
        {
            UiRect.At(Anchor.BottomLeft, new(470, 92), new(Edge)), new UprightPlace(AlongFoot(92, UprightPlay)), Make.Plate("card"),
            new Column { Spacing = 6, Padding = new(24, 14) }, ui.LevelText.Object, Make.Row(ui.Danger.Growing(), ui.ProgressText),
        };
        var aboveButtons = new UprightPlace(UiRect.At(Anchor.TopLeft, VideoReplayDrawer.Size, new(Edge, -UprightTop)));
        ui.StepPanel = new("step")
        {
            ui.LevelCard,
            new SceneObject("play") { UiRect.At(Anchor.BottomRight, new(PlayWidth, 112), new(-Edge, Edge)), new UprightPlace(AlongFoot(112, Edge)), new Column { Align = Anchor.Bottom }, ui.PlayButton.Object, ui.ClaimButton.Object },
            new SceneObject("last seconds") { UiRect.At(Anchor.BottomRight, VideoReplayDrawer.Size, new(-PlayWidth - 2 * Edge, Edge)), aboveButtons, new Column(), ui.LastSeconds.Object },
        };
        ui.ForkPanel = new("fork") { UiRect.Along(Anchor.Bottom, 140, fromEnds: Edge), new Row { Spacing = Edge, Align = Anchor.Center } };
        foreach (CampaignWayCard card in ui.WayCards)
            ui.ForkPanel.Add(((Element)card).Object);
        ui.BottomPanel = new("bottom") { ui.StepPanel, ui.ForkPanel };
        ui.FreeModePanel = new("free") { UiRect.At(Anchor.Bottom, new(560, 56), new(0, Edge)), Capsule(Make.Line("Campaign.FreePlay").Centered()), ui.FreePlay };
        _ = new SceneObject("overlay", active: false) { new Canvas { Order = CanvasOrder.Lesson - 1 }, ui, Make.Corner(Anchor.TopLeft, ui.ExitButton, Capsule(ui.CampaignNameText), ui.InfoButton), ui.ResourcesPanel, ui.BottomPanel, ui.FreeModePanel };
        return ui;
    }

    static UiRect AlongFoot(float height, float above)
    {
        UiRect place = UiRect.Along(Anchor.Bottom, height, fromEnds: Edge);
        place.Shift = new(0, above);
        return place;
    }

    static SceneObject Capsule(Element piece) => new("capsule") { Make.Plate("counter"), new Row { Padding = new(20, 0), Align = Anchor.Center }, new LayoutSize(height: 56), piece.Object };
}
