using Mirevale.Services.Ads;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Goals;

/// <summary>Lays out the screen, with the chest on the left and the missions on the right, or below it in portrait windows.</summary>
public partial class MissionsScreen
{
    const float ChestWidth = 340, PortraitChestHeight = 460, Gap = 24, ButtonAreaHeight = 96;

    static readonly Color WindowColor = Color.Parse("#2477C9");

    [Screen(typeof(MissionScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new MissionsScreen
        {
            HidesAdBanner = true,
            BackButton = UiKit.CloseButton(), Cards = GoalParts.CreateCards(),
            SpecialRewardTitle = UiKit.OutlinedTitle().Centered(), SpecialRewardDrawer = new() { Root = UiRect.Fill() }, SpecialRewardAnimation = new() { Enabled = false },
            SpecialRewardButton = UiKit.Button().Sized(height: 72).WithSpaceAndEnter(), DoneCounter = UiKit.Heading().Centered().WithCounter(), LargeTimeText = UiKit.Heading().Wrapped().Centered(),
            ChestAudioInfo = AudioInfoSO.Get("ChestReady"),
            RegenerateWithAdsButton = UiKit.Button("Missions.SwapAll", icon: "video"), TimeBeforeRegenerationText = UiKit.Line(),
        };
        screen.RegenerateWithAdsButton.Object.Add(new RewardedAdVisibility());
        screen.TimeBeforeRegenerationText.Color = Palette.Muted;
        SceneObject cards = UiKit.List();
        cards.Add(screen.Cards);
        screen.TimeBeforeRegeneration = UiKit.Row(UiKit.Icon("clock", 40), screen.TimeBeforeRegenerationText);
        return GoalParts.CreatePage(screen, UiKit.Title("Missions.Title"), screen.BackButton, new SceneObject("content")
        {
            new LayoutSize(0, 0) { Flexible = 1 },
            CreateChest(screen),
            new SceneObject("goals")
            {
                UiRect.Fill(new Insets(ChestWidth + Gap, 0, 0, 0)), new PortraitRect(UiRect.Fill(new Insets(0, 0, 0, PortraitChestHeight + Gap))), new Column { Spacing = 12 },
                cards.Parent!, UiKit.Row(UiKit.Column(screen.TimeBeforeRegeneration, UiKit.Body("Goals.WhatCounts")).Growing(), screen.RegenerateWithAdsButton),
            },
        });
    }

    static SceneObject CreateChest(MissionsScreen screen)
    {
        screen.SpecialRewardBackground = new() { Sprite = Assets.Get<Sprite>("UI/panel#goal"), Mode = ImageMode.Sliced, Shader = Assets.Get<Shader>("UI/Ramp") };
        screen.SpecialRewardDrawer.DrawersContainer = new("drawers") { screen.SpecialRewardDrawer.Root };
        SceneObject prize = new("prize") { UiRect.Fill(new Insets(24, 56, 24, 64)), screen.SpecialRewardDrawer, screen.SpecialRewardAnimation, screen.SpecialRewardDrawer.DrawersContainer };
        Image rays = UiKit.CoverImage(minVisibleFraction: 0.45f);
        (rays.Sprite, rays.Color) = (Assets.Get<Sprite>("Menus/ceremony#rays"), Color.White.Faded(0.15f));
        return new("chest")
        {
            UiRect.Along(Anchor.Left, ChestWidth), new PortraitRect(UiRect.Along(Anchor.Top, PortraitChestHeight)), screen.SpecialRewardBackground,
            new SceneObject("window")
            {
                UiRect.Fill(new Insets(14, ButtonAreaHeight, 14, 14)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#window"), Mode = ImageMode.Sliced, Color = WindowColor }, WithRect(UiRect.Fill(2), rays),
                prize, WithRect(UiRect.Along(Anchor.Top, 64), screen.SpecialRewardTitle), WithRect(UiRect.Along(Anchor.Bottom, 56), screen.DoneCounter.Text), WithRect(UiRect.Fill(new Insets(24, 24, 24, 64)), screen.LargeTimeText),
            },
            new SceneObject("footer") { UiRect.Along(Anchor.Bottom, ButtonAreaHeight, inset: 14), new Column { Align = Anchor.Center }, screen.SpecialRewardButton.Object },
        };
    }

    static SceneObject WithRect(UiRect rect, Component component)
    {
        component.Object.Add(rect);
        return component.Object;
    }
}
