using Korvo.Stats;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Menus.Goals;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Hud;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Menus.Goals;

public class StatTrackerTests
{
    [Theory]
    [InlineData(1, false, "1 / 3", "nothing")]
    [InlineData(1, true, "1 / 3", "later")]
    [InlineData(3, true, "3 / 3", "now")]
    public void A_card_shows_what_can_be_claimed(int done, bool hasReward, string progress, string claimed)
    {
        using Play play = Menu.Open();
        Vector2? claimedAt = null;
        StatTrackerPopupUI.Instance.Show(Goal(3, done) with { Reward = hasReward ? new RewardCurrency(new(CurrencyType.Money, 200)) : null, OnClaimReward = at => claimedAt = at });
        play.Wait(0.6);
        StatTrackerDrawer card = Scenes.First<StatTrackerDrawer>()!;
        MButton claim = card.ClaimRewardButton;
        Assert.Equal(progress, card.ProgressText.Text.Replace("<size=115%>", "").Replace("</size>", ""));
        Assert.Equal(claimed, !claim.Object.Active ? "nothing" : claim.IsInteractable ? "now" : "later");
        if (claimed != "now")
            return;
        Vector2 place = claim.Root.Object.Position;
        play.Tap(claim.Root.Object.Path);
        Assert.Equal((place, false), (claimedAt, claim.Object.Active));
    }

    [Fact]
    public void Cards_come_one_after_the_other_and_none_is_left_behind()
    {
        using Play play = Menu.Open();
        StatTrackerDrawerArgs second = Goal(2);
        foreach (StatTrackerDrawerArgs each in new[] { Goal(1), second, Goal(3), second })
            StatTrackerPopupUI.Instance.Show(each);
        Assert.Equal("123", Next() + Next() + Next());
        StatTrackerPopupUI.Instance.Show(Goal(4));
        Assert.Null(Scenes.First<StatTrackerDrawer>());
        Assert.Equal("4", Next());

        string Next()
        {
            play.Until(static () => Scenes.First<StatTrackerDrawer>() != null, within: 1.1);
            string goal = Scenes.First<StatTrackerDrawer>()!.ProgressText.Text.Split("115%>")[^1];
            play.Until(static () => Scenes.First<StatTrackerDrawer>() == null, within: 5);
            return goal[..1];
        }
    }

    /// <summary>In flight it would draw his eyes off where he lands.</summary>
    [Fact]
    public void In_a_level_a_card_waits_until_he_lies_and_after_a_win_for_the_menu()
    {
        using Play play = Playing.Open();
        StatTrackerPopupUI.Instance.Show(Goal(1));
        play.Wait(1);
        Playing.Fly(play);
        Assert.Null(Scenes.First<StatTrackerDrawer>());
        play.Until(static () => Scenes.First<StatTrackerDrawer>() != null, within: 15);
        LevelController.instance.Player.controller.PerformRunJump(new());
        play.Wait(1.5);
        Assert.True(IsBelowHealth());   // he goes on, but hasn't read it yet
        play.Wait(0.5);
        GameSystem.ForceWin();
        StatTrackerPopupUI.Instance.Show(Goal(2));
        play.Until(static () => Scenes.First<StatTrackerDrawer>() == null, within: 1);
        for (double end = Clock.RealNow + 5; Clock.RealNow < end; play.Frames(1))
            Assert.Null(Scenes.First<StatTrackerDrawer>());   // loading would take it away again
        Game.LoadMenu().Forget();
        play.Until(static () => Scenes.First<StatTrackerDrawer>() != null, within: 10);
        play.Wait(3);
        Assert.EndsWith(">2</size>", Scenes.First<StatTrackerDrawer>()!.ProgressText.Text);   // once told is told

        static bool IsBelowHealth() => Scenes.First<StatTrackerDrawer>()!.Center.Y < GameplayUI.inst.Healthbar.Object.Position.Y;
    }

    static StatTrackerDrawerArgs Goal(int goal, int done = 0)
    {
        var tracker = new StatTracker();
        tracker.Init(new BasicStat(EStat.EnemyKill, goal));
        tracker.SetSnapshot(new BasicStat(EStat.EnemyKill, -done));
        return new(tracker);
    }
}
