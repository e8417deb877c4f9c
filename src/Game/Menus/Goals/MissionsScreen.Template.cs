using Mirevale.Services.Ads;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Goals;

/// <summary>What one can win stands on the left, in an upright window above the list.</summary>
public partial class MissionsScreen
{
    const float ChestWidth = 340, UprightChestHeight = 460, Gap = 24, ButtonRoom = 96;

    static readonly Color Ground = Color.Parse("#2477C9");

    [Screen(typeof(MissionScreenData))]
    static SceneObject Screen()
    {
        var screen = new MissionsScreen
        {
            HidesBanner = true,
            BackButton = Make.CloseButton(), Cards = GoalParts.Cards(),
            SpecialRewardTitle = Make.InkedTitle().Centered(), SpecialRewardDrawer = new() { Root = UiRect.Fill() }, SpecialRewardAnimation = new() { Enabled = false },
            SpecialRewardButton = Make.Button().Sized(height: 72).WithMainKeys(), DoneCount = Make.Heading().Centered().Counting(), LargeTimeText = Make.Heading().Wrapped().Centered(),
            ChestAudioInfo = AudioInfoSO.Named("ChestReady"),
            RegenerateWithAdsButton = Make.Button("Missions.SwapAll", icon: "video"), TimeBeforeRegenerationText = Make.Line(),
        };
        screen.RegenerateWithAdsButton.Object.Add(new AdOffer());
        screen.TimeBeforeRegenerationText.Color = Paint.Quiet;
        SceneObject cards = Make.List();
        cards.Add(screen.Cards);
        screen.TimeBeforeRegeneration = Make.Row(Make.Icon("clock", 40), screen.TimeBeforeRegenerationText);
        return GoalParts.Page(screen, Make.Title("Missions.Title"), screen.BackButton, new SceneObject("parts")
        {
            new LayoutSize(0, 0) { Flexible = 1 },
            Chest(screen),
            new SceneObject("goals")
            {
                UiRect.Fill(new Insets(ChestWidth + Gap, 0, 0, 0)), new UprightPlace(UiRect.Fill(new Insets(0, 0, 0, UprightChestHeight + Gap))), new Column { Spacing = 12 },
                cards.Parent!, Make.Row(Make.Column(screen.TimeBeforeRegeneration, Make.Small("Goals.WhatCounts")).Growing(), screen.RegenerateWithAdsButton),
            },
        });
    }

    static SceneObject Chest(MissionsScreen screen)
    {
        screen.SpecialRewardBackground = new() { Sprite = Assets.Get<Sprite>("UI/panel#goal"), Mode = ImageMode.Sliced, Shader = Assets.Get<Shader>("UI/Ramp") };
        screen.SpecialRewardDrawer.DrawersContainer = new("drawers") { screen.SpecialRewardDrawer.Root };
        SceneObject prize = new("prize") { UiRect.Fill(new Insets(24, 56, 24, 64)), screen.SpecialRewardDrawer, screen.SpecialRewardAnimation, screen.SpecialRewardDrawer.DrawersContainer };
        Image rays = Make.FillingPicture(focus: 0.45f);
        (rays.Sprite, rays.Color) = (Assets.Get<Sprite>("Menus/ceremony#rays"), Color.White.Faded(0.15f));
        return new("chest")
        {
            UiRect.Along(Anchor.Left, ChestWidth), new UprightPlace(UiRect.Along(Anchor.Top, UprightChestHeight)), screen.SpecialRewardBackground,
            new SceneObject("window")
            {
                UiRect.Fill(new Insets(14, ButtonRoom, 14, 14)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#window"), Mode = ImageMode.Sliced, Color = Ground }, At(UiRect.Fill(2), rays),
                prize, At(UiRect.Along(Anchor.Top, 64), screen.SpecialRewardTitle), At(UiRect.Along(Anchor.Bottom, 56), screen.DoneCount.Text), At(UiRect.Fill(new Insets(24, 24, 24, 64)), screen.LargeTimeText),
            },
            new SceneObject("foot") { UiRect.Along(Anchor.Bottom, ButtonRoom, fromEnds: 14), new Column { Align = Anchor.Center }, screen.SpecialRewardButton.Object },
        };
    }

    static SceneObject At(UiRect place, Component text)
    {
        text.Object.Add(place);
        return text.Object;
    }
}
