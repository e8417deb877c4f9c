using Mirevale.DevTools.Figure;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Tests.Stick;

public class RagdollTests
{
    [Fact]
    public void Thrown_it_holds_together_and_comes_to_rest()
    {
        using Play play = Play.Start("Test_Floor");
        var gaping = new List<int>();
        foreach (float speed in new[] { 10f, 15, 20 })
            foreach (float angle in new[] { 10f, 30, 50 })
                for (var strength = JointsParamsState.weak_1_joint; strength <= JointsParamsState.strong_2_joint; strength++)
                {
                    ThrowResult result = Try(() => FigureTrials.Throw(speed, angle, strength));
                    Assert.True(result is { WidestGap: < 0.08f, Overbent: < 3, Seconds: < 9.99 }, $"{speed} m/s, {angle} degrees, {strength}: {result}");
                    gaping.Add(result.GapingSteps);
                }
        Assert.InRange(gaping.Average(), 0, 1);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(8)]
    public void Landing_on_its_feet_it_is_not_flung_up_again(float height)
    {
        using Play play = Play.Start("Test_Floor");
        Assert.InRange(Try(() => FigureTrials.Bounce(height)), 0, 1.3f);
    }

    [Fact]
    public void An_enemy_stands_until_it_is_hit_hard()
    {
        using Play play = Play.Start("Test_Floor");
        Assert.InRange(Try(() => FigureTrials.Hold(seconds: 30)), 0, 0.002f);
        Assert.InRange(Try(() => FigureTrials.Stand(push: 0, seconds: 30)), 1.4f, 1.6f);
        Assert.InRange(Try(() => FigureTrials.Stand(push: 4, seconds: 5)), 1.4f, 1.6f);
        Assert.InRange(Try(() => FigureTrials.Stand(push: 20, seconds: 5)), 0, 0.5f);
    }

    [Fact]
    public void The_stronger_its_joints_the_sooner_it_takes_a_pose()
    {
        using Play play = Play.Start("Test_Floor");
        StickPose stretched = new() { Angles = [180, 5, 5, 5, 140, 10, 140, 10, -8, -3, -72, -8, -3, -72] }, curled = FigureTrials.Pose("Curled_0");
        Assert.InRange(Try(() => FigureTrials.Follow(stretched, curled, JointsParamsState.strong_2_joint)), 0, 0.3);
        Assert.InRange(Try(() => FigureTrials.Follow(stretched, curled, JointsParamsState.weak_1_joint)), 0.8, 2);
    }

    [Theory]
    [InlineData(5, 10, 30)]
    [InlineData(10, 40, 75)]
    [InlineData(15, 80, 100)]
    public void A_player_who_crashes_into_an_enemy_hurts_it(float speed, float least, float most)
    {
        using Play play = Play.Start("Test_Floor");
        Assert.InRange(Try(() => FigureTrials.Ram(speed)), least, most);
    }

    [Theory]
    [InlineData(4, 0, 2)]
    [InlineData(8, 0, 10)]
    [InlineData(16, 2, 15)]
    public void Who_lands_on_his_feet_is_hurt_little(float height, float least, float most)
    {
        using Play play = Play.Start("Test_Floor");
        Assert.InRange(Enumerable.Range(0, 5).Average(_ => Try(() => FigureTrials.Land(height))), least, most);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_gets_up_by_itself_and_walks(bool fromBack)
    {
        using Play play = Play.Start("Dev_Figure");
        WalkResult result = Try(() => FigureTrials.Walk(fromBack));
        Assert.True(result is { Seconds: < 1.2, HighestSole: < 0.3f, Distance: > 8, LowestNeck: > 1.1f }, $"{result}");
    }

    static T Try<T>(Func<Task<T>> trial)
    {
        Task<T> task = trial();
        while (!task.IsCompleted)
            Loop.Frame(Clock.Step);
        return task.Result;
    }
}
