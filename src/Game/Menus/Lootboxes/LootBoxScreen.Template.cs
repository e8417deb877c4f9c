using Mirevale.Data.AssetRefs;
using Mirevale.Effects.Shine;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>Lays out everything around the centre of the screen, which also works in portrait windows.</summary>
public partial class LootBoxScreen
{
    const float BoxScale = 1.85f, BoxY = -165, StripHeight = 258, StripY = 71, ButtonsY = -286;
    const float BackdropOverhang = 80;   // keeps the window covered while the screen grows as it opens

    static readonly Vector2 SlotSize = new(160, 190);
    static readonly Color LightColor = Color.Parse("#C7A6FF");

    [Screen(typeof(LootBoxScreenData))]
    static SceneObject Screen()
    {
        var screen = new LootBoxScreen
        {
            HidesAdBanner = true,
            DestroyOnHide = false,
            CloseButton = UiKit.CloseButton(),
            OpenButton = LargeButton(),
            SkipButton = UiKit.Button("Lootbox.Skip"),
            ClaimButton = LargeButton("Lootbox.Take"),
            ClaimLessButton = UiKit.Button().WithMainKeys(),
            MultiplyRewardButton = AdButton(),
            OddsText = UiKit.Caption().Centered(),
            RewardMultiplierText = UiKit.Tag("", Palette.Crimson),
            View = LootboxView.Build(),
            Roulette = Roulette.Build(RouletteSlot.Template(SlotSize), StripHeight),
            Prize = LootboxPrize.Build(),
        };
        screen.RewardMultiplierText.FontSize = 26;
        screen.MultiplyRewardButton.Root.Object.Add(new SceneObject("multiplier", turn: -8) { UiRect.At(Anchor.TopRight, new(80, 46), new(22, 22)).Floating(), ((Element)screen.RewardMultiplierText).Object });
        screen.View.Object.Scale = new(BoxScale);
        screen.Roulette.RewardParticles = ConfettiEmitters.Build(speed: 1000);
        return UiKit.Overlay(screen,
            Backdrop(),
            AtHeight(screen.View.Object, BoxY),
            AtHeight(screen.Roulette.Object, StripY),
            screen.Prize.Object, screen.Roulette.RewardParticles.InGroup(at: new(0, StripY)),
            screen.WaitingToOpenGroup = new("waiting")
            {
                Buttons(screen.SkipButton, screen.OpenButton),
                new SceneObject("odds") { UiRect.At(Anchor.Center, new(600, 24), new(0, -220)), screen.OddsText.Object },
            },
            screen.OpenedGroup = new("opened") { Buttons(screen.ClaimLessButton, screen.MultiplyRewardButton, screen.ClaimButton) },
            screen.CountersGroup = UiKit.Corner(Anchor.TopRight, UiKit.CurrencyRow()),
            UiKit.Corner(Anchor.TopRight, screen.CloseButton));
    }

    static MButton LargeButton(string key = "")
    {
        MButton button = UiKit.Button(key, Palette.Sun).Sized(336, 100);
        button.Text!.FontSize = 40;
        return button;
    }

    /// <summary>Creates a yellow button without the main keys, because players who open lootboxes by keyboard shouldn't start an ad by accident.</summary>
    static MButton AdButton()
    {
        MButton button = UiKit.Button().Sized(336, 100);
        MAssets.GetButtonStyle("btn_yellow")!.Apply(button.BackgroundImage!);
        (button.Text!.FontSize, button.Text.Color) = (40, Palette.Ink);
        return button;
    }

    static SceneObject Buttons(params Element[] buttons)
    {
        SceneObject row = UiKit.CenteredRow(buttons);
        row.Add(UiRect.At(Anchor.Center, new(700, 100), new(0, ButtonsY)));
        return row;
    }

    static SceneObject AtHeight(SceneObject part, float height)
    {
        part.Get<UiRect>()!.Shift = new(0, height);
        return part;
    }

    internal static SceneObject Backdrop()
    {
        var background = new Image { CatchesPointer = false };
        Gradient violet = new((0, Color.Parse("#4B3B8C")), (0.4f, Color.Parse("#372A6C")), (0.75f, Color.Parse("#251B49")));
        var light = new RadialGradientUI { Image = background, Config = new() { MultiplyByScreenWidthHeightStretch = true, Gradient = violet } };
        return new("backdrop")
        {
            UiRect.Fill(-BackdropOverhang),
            new SceneObject("ground") { background, light },
            Light("rays", 2800, 0.13f), Light("halo", 660, 0.3f),
        };
    }

    static SceneObject Light(string picture, float size, float strength) => new(picture)
    {
        UiRect.At(Anchor.Center, new(size), new(0, 30)), new SimpleRotationAnimator { _speed = -8 },
        new Image { Sprite = Assets.Get<Sprite>("Menus/ceremony#" + picture), Color = LightColor.Faded(strength), CatchesPointer = false },
    };
}
