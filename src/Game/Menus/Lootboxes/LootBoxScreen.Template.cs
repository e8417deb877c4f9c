using Mirevale.Data.AssetRefs;
using Mirevale.Effects.Shine;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>Lays out the screen around its centre, so it also works in portrait windows.</summary>
public partial class LootBoxScreen
{
    const float BoxScale = 1.85f, BoxY = -165, RouletteHeight = 258, RouletteY = 71, ButtonsY = -286;
    const float BackdropOverhang = 80;   // keeps the window covered while the screen scales up as it opens

    static readonly Vector2 SlotSize = new(160, 190);
    static readonly Color LightColor = Color.Parse("#C7A6FF");

    [Screen(typeof(LootBoxScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new LootBoxScreen
        {
            HidesAdBanner = true,
            DestroyOnHide = false,
            CloseButton = UiKit.CloseButton(),
            OpenButton = CreateLargeButton(),
            SkipButton = UiKit.Button("Lootbox.Skip"),
            ClaimButton = CreateLargeButton("Lootbox.Take"),
            ClaimWithoutAdButton = UiKit.Button().WithSpaceAndEnter(),
            MultiplyRewardButton = CreateAdButton(),
            OddsText = UiKit.Caption().Centered(),
            RewardMultiplierText = UiKit.Tag("", Palette.Crimson),
            View = LootboxView.Build(),
            Roulette = Roulette.Build(RouletteSlot.CreateTemplate(SlotSize), RouletteHeight),
            Prize = LootboxPrize.Build(),
        };
        screen.RewardMultiplierText.FontSize = 26;
        screen.MultiplyRewardButton.Root.Object.Add(new SceneObject("multiplier", angle: -8) { UiRect.At(Anchor.TopRight, new(80, 46), new(22, 22)).Floating(), ((UiElement)screen.RewardMultiplierText).Object });
        screen.View.Object.Scale = new(BoxScale);
        screen.Roulette.RewardParticles = ConfettiEmitters.Build(speed: 1000);
        return UiKit.Overlay(screen,
            CreateBackdrop(),
            PlaceAtHeight(screen.View.Object, BoxY),
            PlaceAtHeight(screen.Roulette.Object, RouletteY),
            screen.Prize.Object, screen.Roulette.RewardParticles.InGroup(position: new(0, RouletteY)),
            screen.WaitingToOpenGroup = new("before opening")
            {
                CreateButtonRow(screen.SkipButton, screen.OpenButton),
                new SceneObject("odds") { UiRect.At(Anchor.Center, new(600, 24), new(0, -220)), screen.OddsText.Object },
            },
            screen.OpenedGroup = new("opened") { CreateButtonRow(screen.ClaimWithoutAdButton, screen.MultiplyRewardButton, screen.ClaimButton) },
            screen.CountersGroup = UiKit.Corner(Anchor.TopRight, UiKit.CurrencyRow()),
            UiKit.Corner(Anchor.TopRight, screen.CloseButton));
    }

    static MButton CreateLargeButton(string key = "")
    {
        MButton button = UiKit.Button(key, Palette.Sun).Sized(336, 100);
        button.Text!.FontSize = 40;
        return button;
    }

    /// <summary>Creates a yellow button without its usual shortcuts, so players who open lootboxes with Space or Enter don't start an ad by accident.</summary>
    static MButton CreateAdButton()
    {
        MButton button = UiKit.Button().Sized(336, 100);
        MAssets.GetButtonStyle("btn_yellow")!.Apply(button.BackgroundImage!);
        (button.Text!.FontSize, button.Text.Color) = (40, Palette.Ink);
        return button;
    }

    static SceneObject CreateButtonRow(params UiElement[] buttons)
    {
        SceneObject row = UiKit.CenteredRow(buttons);
        row.Add(UiRect.At(Anchor.Center, new(700, 100), new(0, ButtonsY)));
        return row;
    }

    static SceneObject PlaceAtHeight(SceneObject element, float height)
    {
        element.Get<UiRect>()!.Shift = new(0, height);
        return element;
    }

    internal static SceneObject CreateBackdrop()
    {
        var background = new Image { CatchesPointer = false };
        Gradient backgroundGradient = new((0, Color.Parse("#4B3B8C")), (0.4f, Color.Parse("#372A6C")), (0.75f, Color.Parse("#251B49")));
        var light = new RadialGradientUI { Image = background, Config = new() { MultiplyByScreenWidthHeightStretch = true, Gradient = backgroundGradient } };
        return new("backdrop")
        {
            UiRect.Fill(-BackdropOverhang),
            new SceneObject("background") { background, light },
            CreateLight("rays", 2800, 0.13f), CreateLight("halo", 660, 0.3f),
        };
    }

    static SceneObject CreateLight(string spriteName, float size, float strength) => new(spriteName)
    {
        UiRect.At(Anchor.Center, new(size), new(0, 30)), new SimpleRotationAnimator { _speed = -8 },
        new Image { Sprite = Assets.Get<Sprite>("Menus/ceremony#" + spriteName), Color = LightColor.Faded(strength), CatchesPointer = false },
    };
}
