using Mirevale.Economy.Products;
using Mirevale.Menus.Lootboxes;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Minigames;

namespace Mirevale.Menus.Minigames;

/// <summary>Lays out the screen around its centre, so it also works in portrait windows.</summary>
public partial class MinigameScreen
{
    const float RouletteHeight = 284, TitleY = 205, SpinButtonY = -230;

    [Screen(typeof(MinigameScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new MinigameScreen
        {
            Title = UiKit.OutlinedTitle("Minigames.Title", size: 48).Centered(),
            SpinButton = UiKit.MainButton("Minigames.Spin", "play"),
            SkipButton = UiKit.CloseButton("Minigames.Skip"),
            Roulette = Roulette.Build(new("MinigameCard", MinigameCard.Build), RouletteHeight),
            RouletteConfig = Assets.Get<RouletteConfig>("Configs/Wheel")!,
            MoneyParticles = ConfettiEmitters.Build(speed: 1000),
            WinningCard = MinigameCard.Build().Get<RouletteSlot>()!,
        };
        screen.WinningCard.Object.Active = false;
        screen.Roulette.RewardParticles = screen.MoneyParticles;
        screen.BeforeSpinGroup = new("before spin")
        {
            new SceneObject("spin") { UiRect.At(Anchor.Center, new(700, 112), new(0, SpinButtonY)), UiKit.CenteredRow(screen.SpinButton) },
            UiKit.Corner(Anchor.TopRight, screen.SkipButton),
        };
        screen.Backdrop = new("behind winner")
        {
            LootBoxScreen.CreateBackdrop(),
            new SceneObject("title") { UiRect.At(Anchor.Center, new(700, 64), new(0, TitleY)), screen.Title.Object },
            screen.Roulette.Object, screen.MoneyParticles.InGroup(), screen.BeforeSpinGroup,
        };
        return UiKit.Overlay(screen, screen.Backdrop, screen.WinningCard);
    }
}
