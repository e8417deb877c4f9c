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
    public void Card_shows_the_progress_and_whether_the_reward_is_ready(int done, bool hasReward, string progress, string claimable)
    {
        using Play play = Menu.Open();
        Vector2? claimPosition = null;
        StatTrackerPopupUI.Instance.Show(CreateGoal(3, done) with { Reward = hasReward ? new RewardCurrency(new(CurrencyType.Money, 200)) : null, OnClaimReward = at => claimPosition = at });
        play.Wait(0.6);
        StatTrackerDrawer card = Scenes.First<StatTrackerDrawer>()!;
        MButton claimButton = card.ClaimRewardButton;
        Assert.Equal(progress, card.ProgressText.Text.Replace("<size=115%>", "").Replace("</size>", ""));
        Assert.Equal(claimable, !claimButton.Object.Active ? "nothing" : claimButton.IsInteractable ? "now" : "later");
        if (claimable != "now")
            return;
        Vector2 position = claimButton.Root.Object.Position;
        play.Tap(claimButton.Root.Object.Path);
        Assert.Equal((position, false), (claimPosition, claimButton.Object.Active));
    }

    [Fact]
    public void Cards_appear_one_at_a_time_and_none_is_lost()
    {
        using Play play = Menu.Open();
        StatTrackerDrawerArgs second = CreateGoal(2);
        foreach (StatTrackerDrawerArgs card in new[] { CreateGoal(1), second, CreateGoal(3), second })
            StatTrackerPopupUI.Instance.Show(card);
        Assert.Equal("123", GetNextGoal() + GetNextGoal() + GetNextGoal());
        StatTrackerPopupUI.Instance.Show(CreateGoal(4));
        Assert.Null(Scenes.First<StatTrackerDrawer>());
        Assert.Equal("4", GetNextGoal());

        string GetNextGoal()
        {
            play.Until(static () => Scenes.First<StatTrackerDrawer>() != null, within: 1.1);
            string goal = Scenes.First<StatTrackerDrawer>()!.ProgressText.Text.Split("115%>")[^1];
            play.Until(static () => Scenes.First<StatTrackerDrawer>() == null, within: 5);
            return goal[..1];
        }
    }

    /// <summary>A card shown in mid-flight would distract the player from the landing.</summary>
    [Fact]
    public void Cards_wait_until_the_figure_is_at_rest_or_the_menu_is_open()
    {
        using Play play = TestLevel.Open();
        StatTrackerPopupUI.Instance.Show(CreateGoal(1));
        play.Wait(1);
        TestLevel.LaunchPlayer(play);
        Assert.Null(Scenes.First<StatTrackerDrawer>());
        play.Until(static () => Scenes.First<StatTrackerDrawer>() != null, within: 15);
        LevelController.instance.Player.controller.PerformRunJump(new());
        play.Wait(1.5);
        Assert.True(IsBelowHealth());   // the figure moves on, but the card stays long enough to be read
        play.Wait(0.5);
        GameSystem.ForceWin();
        StatTrackerPopupUI.Instance.Show(CreateGoal(2));
        play.Until(static () => Scenes.First<StatTrackerDrawer>() == null, within: 1);
        for (double end = Clock.RealNow + 5; Clock.RealNow < end; play.Frames(1))
            Assert.Null(Scenes.First<StatTrackerDrawer>());   // loading the next scene would remove the card too early
        Game.LoadMenu().Forget();
        play.Until(static () => Scenes.First<StatTrackerDrawer>() != null, within: 10);
        play.Wait(3);
        Assert.EndsWith(">2</size>", Scenes.First<StatTrackerDrawer>()!.ProgressText.Text);   // the first card isn't repeated

        static bool IsBelowHealth() => Scenes.First<StatTrackerDrawer>()!.Center.Y < GameplayUI.inst.Healthbar.Object.Position.Y;
    }

    static StatTrackerDrawerArgs CreateGoal(int goal, int done = 0)
    {
        var tracker = new StatTracker();
        tracker.Init(new BasicStat(EStat.EnemyKill, goal));
        tracker.SetSnapshot(new BasicStat(EStat.EnemyKill, -done));
        return new(tracker);
    }
}
