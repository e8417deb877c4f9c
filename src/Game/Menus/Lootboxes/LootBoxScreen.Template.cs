using Mirevale.Data.Look;
using Mirevale.Effects.Shine;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>All stands around the middle of the window, so it fits into upright ones too.</summary>
public partial class LootBoxScreen
{
    const float BoxScale = 1.85f, Ground = -165, StripHeight = 258, StripPlace = 71, ButtonsPlace = -286;

    /// <summary>So far the backdrop goes on beyond the window, in which the screen grows when it opens.</summary>
    const float Beyond = 80;

    static readonly Vector2 SlotSize = new(160, 190);
    static readonly Color LightColor = Color.Parse("#C7A6FF");

    [Screen(typeof(LootBoxScreenData))]
    static SceneObject Screen()
    {
        var screen = new LootBoxScreen
        {
            HidesBanner = true,
            DestroyOnHide = false,
            CloseButton = Make.CloseButton(),
            OpenButton = Big(),
            SkipButton = Make.Button("Lootbox.Skip"),
            ClaimButton = Big("Lootbox.Take"),
            ClaimLessButton = Make.Button().WithMainKeys(),
            MultiplyRewardButton = Tempting(),
            OddsText = Make.Small().Centered(),
            RewardMultiplierText = Make.Tag("", Paint.Crimson),
            View = LootboxView.Build(),
            Roulette = Roulette.Build(RouletteSlot.Template(SlotSize), StripHeight),
            Prize = LootboxPrize.Build(),
        };
        screen.RewardMultiplierText.FontSize = 26;
        screen.MultiplyRewardButton.Root.Object.Add(new SceneObject("multiplier", turn: -8) { UiRect.At(Anchor.TopRight, new(80, 46), new(22, 22)).Floating(), ((Element)screen.RewardMultiplierText).Object });
        screen.View.Object.Scale = new(BoxScale);
        screen.Roulette.RewardParticles = Papers.Build(speed: 1000);
        return Make.Overlay(screen,
            Backdrop(),
            Placed(screen.View.Object, Ground),
            Placed(screen.Roulette.Object, StripPlace),
            screen.Prize.Object, screen.Roulette.RewardParticles.Together(at: new(0, StripPlace)),
            screen.WaitingToOpenGroup = new("waiting")
            {
                Buttons(screen.SkipButton, screen.OpenButton),
                new SceneObject("odds") { UiRect.At(Anchor.Center, new(600, 24), new(0, -220)), screen.OddsText.Object },
            },
            screen.OpenedGroup = new("opened") { Buttons(screen.ClaimLessButton, screen.MultiplyRewardButton, screen.ClaimButton) },
            screen.CountersGroup = Make.Corner(Anchor.TopRight, Make.Currencies()),
            Make.Corner(Anchor.TopRight, screen.CloseButton));
    }

    static MButton Big(string key = "")
    {
        MButton button = Make.Button(key, Paint.Sun).Sized(336, 100);
        button.Text!.FontSize = 40;
        return button;
    }

    /// <summary>Yellow, but without the main keys: whoever opens a box by them didn't ask for an ad.</summary>
    static MButton Tempting()
    {
        MButton button = Make.Button().Sized(336, 100);
        MAssets.GetButtonStyle("btn_yellow")!.Apply(button.BackgroundImage!);
        (button.Text!.FontSize, button.Text.Color) = (40, Paint.Ink);
        return button;
    }

    static SceneObject Buttons(params Element[] buttons)
    {
        SceneObject row = Make.Middle(buttons);
        row.Add(UiRect.At(Anchor.Center, new(700, 100), new(0, ButtonsPlace)));
        return row;
    }

    static SceneObject Placed(SceneObject part, float height)
    {
        part.Get<UiRect>()!.Shift = new(0, height);
        return part;
    }

    internal static SceneObject Backdrop()
    {
        var ground = new Image { CatchesPointer = false };
        Gradient violet = new((0, Color.Parse("#4B3B8C")), (0.4f, Color.Parse("#372A6C")), (0.75f, Color.Parse("#251B49")));
        var light = new RadialGradientUI { Image = ground, Config = new() { MultiplyByScreenWidthHeightStretch = true, Gradient = violet } };
        return new("backdrop")
        {
            UiRect.Fill(-Beyond),
            new SceneObject("ground") { ground, light },
            Light("rays", 2800, 0.13f), Light("halo", 660, 0.3f),
        };
    }

    static SceneObject Light(string picture, float size, float strength) => new(picture)
    {
        UiRect.At(Anchor.Center, new(size), new(0, 30)), new SimpleRotationAnimator { _speed = -8 },
        new Image { Sprite = Assets.Get<Sprite>("Menus/ceremony#" + picture), Color = LightColor.Faded(strength), CatchesPointer = false },
    };
}
