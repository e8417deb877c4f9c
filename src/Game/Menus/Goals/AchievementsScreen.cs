using Mirevale.Menus.Main;
using Mirevale.Progression.Goals;
using Mirevale.Services.Pacing;

namespace Mirevale.Menus.Goals;

/// <summary>Lists all achievements, starting with those whose reward the player can claim.</summary>
public class AchievementsScreen : UIContainer<AchievementScreenData>
{
    static readonly Vector2 CardSize = new(560, 116);

    public MButton BackButton;
    public GoalCards Cards;

    public override void Init() => BackButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        Cards.Draw(GetSortedAchievements);
        Game.Analytics.LogEvent("Achievement_Screen_Show");
    }

    public override void OnHide()
    {
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        MainMenuCanvas.inst?.Draw();
    }

    static IEnumerable<Goal> GetSortedAchievements() => AchievementManager.Achievements.Where(static achievement => achievement.StatTracker != null)
        .OrderByDescending(static achievement => achievement.CanClaimReward)
        .ThenByDescending(static achievement => achievement.Tier)
        .ThenByDescending(static achievement => achievement.StatTracker!.Progress);

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Capsule, InputAction.Achievements, "medal", Open)
    {
        MinWins = 3,
        GetBadgeText = static () => GoalParts.GetBadgeText(AchievementManager.Instance.ReadyCount, AchievementManager.Instance.ShowNotification),
    };

    static void Open()
    {
        Game.Data.Gameplay.MenuClick_Achievements = true;
        ScreenManager.inst.Create(new AchievementScreenData());
    }

    [Screen(typeof(AchievementScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new AchievementsScreen { HidesAdBanner = true, BackButton = UiKit.CloseButton() };
        SceneObject cards = UiKit.TileGrid(CardSize);
        cards.Get<Grid>()!.StretchesCells = true;
        screen.Cards = cards.Add(GoalParts.CreateCards());
        return GoalParts.CreatePage(screen, UiKit.Title("Achievements.Title"), screen.BackButton, cards, UiKit.Body("Goals.WhatCounts"));
    }
}
