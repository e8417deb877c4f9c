using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Menus.Campaign;
using Mirevale.Menus.Minigames;
using Mirevale.Menus.Store;
using Mirevale.Progression.Campaign;
using Mirevale.Tests.Hud;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Ui.Screens;

public class AccidentalClickTests
{
    /// <summary>Screens that appear while players may still be clicking, each with a button that would cost them something.</summary>
    static readonly Dictionary<string, (Func<Play> Start, Func<MButton?> FindCostlyButton)> Situations = new()
    {
        ["the last heart is lost"] = (static () => EndLastLevel(hearts: 1, GameResult.Lose), static () => Scenes.First<CampaignFailScreen>()?.ExitButton),
        ["the jungle campaign is won"] = (static () => EndLastLevel(hearts: 3, GameResult.Win), static () => Scenes.First<CampaignCompleteScreen>()?.ClaimButton),
        ["a minigame is offered"] = (OfferMinigame, static () => Scenes.First<MinigameScreen>()?.SkipButton),
        ["there are gifts"] = (OfferGifts, static () => Scenes.First<OrbelleGiftScreen>()?.CloseButton),
        ["the game is paused while aiming"] = (PauseAiming, static () => Scenes.First<PauseScreen>()?.RestartButton),
    };

    public static TheoryData<string> SituationNames => [.. Situations.Keys];

    [Theory]
    [MemberData(nameof(SituationNames))]
    public void Players_who_keep_clicking_do_not_lose_anything_by_accident(string situation)
    {
        using Play play = Situations[situation].Start();
        play.Until(() => Situations[situation].FindCostlyButton() != null);
        MButton button = Situations[situation].FindCostlyButton()!;
        UIContainer screen = button.GetInParents<UIContainer>()!;
        for (int i = 0; i < 8; i++)
        {
            Click();
            play.Wait(0.25);
        }
        Assert.True(screen.IsOpen);
        play.Wait(1);
        Click();
        play.Until(() => !screen.IsOpen);

        void Click() => play.Tap(button.GetInParents<Canvas>()!.ToPixel(button.Root.Object.ToWorld(button.Root.Rect.Center)));
    }

    static Play EndLastLevel(int hearts, GameResult result)
    {
        Play play = Play.Start("Campaign_Jungle_Boss");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.CampaignUnlockAllButOne();
        CampaignManager.inst.GetCampaignData("Jungle").CurrentRun!.ResourcesContainer.Take(new Currency(CurrencyType.Heart, 3 - hearts));
        GameSystem.inst.ForceFinishGame(result);
        return play;
    }

    static Play OfferMinigame()
    {
        Play play = Menu.Open();
        (Game.Data.Gameplay.MinigamesPlayed, Game.Data.Gameplay.MinigameMilestoneLevelCompletes) = (9, 9);
        Game.Inst.minigameManager.TryShowMinigameScreen();
        return play;
    }

    static Play OfferGifts()
    {
        Play play = Menu.Open();
        ScreenManager.inst.Create(new OrbelleGiftScreenData());
        return play;
    }

    static Play PauseAiming()
    {
        Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        play.Hold(Key.F, 0.1);
        play.Wait(0.5);
        play.Hold(Key.Escape, 0.1);
        return play;
    }
}
