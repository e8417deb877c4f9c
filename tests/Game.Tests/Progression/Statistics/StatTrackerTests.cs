using Korvo.Stats;
using Mirevale.Gameplay.Tricks;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Progression.Statistics;

public class StatTrackerTests
{
    [Fact]
    public void Progress_starts_at_the_value_when_tracking_begins()
    {
        using Play play = Menu.Open();
        StatManager.Instance.AddStat(new BasicStat(EStat.EnemyKill, 7));
        var tracker = new StatTracker();
        var seen = new List<string>();
        tracker.OnProgressChange += () => seen.Add($"{tracker.Progress:0.0}");
        Assert.Equal(("ERROR", "ERROR", 0), (tracker.Id, tracker.CurrentValue, tracker.Progress));
        tracker.Init(new BasicStat(EStat.EnemyKill, 10));
        Assert.Equal(("<size=115%>0</size>", "<size=115%>10</size>"), (tracker.CurrentValue, tracker.GoalValue));
        foreach (BasicStat stat in new BasicStat[] { new(EStat.EnemyKill, 3), new(EStat.Death, 1), new(EStat.EnemyKill, 0), new(EStat.EnemyKill, 7) })
            StatManager.Instance.AddStat(stat);
        tracker.SetGoal(new BasicStat(EStat.EnemyKill, 20));
        tracker.SetSnapshot(new BasicStat(EStat.EnemyKill, 15));

        play.AllowError("StatTracker: Trying to set goal with Id different from current snapshot!");
        play.AllowError("StatTracker: Trying to set snapshot with Id different from current goal!");
        tracker.SetGoal(new BasicStat(EStat.Death, 1));
        tracker.SetSnapshot(new BasicStat(EStat.Death, 1));
        tracker.Deactivate();
        StatManager.Instance.AddStat(new BasicStat(EStat.EnemyKill, 5));
        Assert.Equal(["0.3", "1.0", "0.5", "0.1"], seen);
        Assert.Equal(("EnemyKill", 15), (tracker.Id, ((BasicStat)tracker.GetSnapshot()!).Value));
    }

    [Fact]
    public void Goals_have_readable_descriptions()
    {
        using Play play = Menu.Open();
        string product = Game.contentManager.SkinInfos.Find(skin => skin.Name == "SpaceGuy")!.ProductId;
        (Stat Goal, string Text)[] cases =
        [
            (new BasicStat(EStat.EnemyKill, 1500), "Defeat <color=#FFC93C><size=115%>1,500</size></color> enemies"),
            (new TypedStat<TrickType>(EStat.Trick, TrickType.BackFlip, 3), "Do <color=#FFC93C><size=115%>3</size></color> backflips"),
            (new BuyProductIdStat(product, 1), "Buy “Astronaut”"),
            (new BuyProductIdStat("weapon.Spoon", 1), "ERROR"),
        ];
        foreach ((Stat goal, string text) in cases)
        {
            var tracker = new StatTracker();
            tracker.Init(goal);
            Assert.Equal(text, tracker.LocalizedDescription(Color.Parse("#FFC93C")));
        }
    }
}
