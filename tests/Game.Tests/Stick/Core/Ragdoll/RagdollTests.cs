using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;

namespace Mirevale.Tests.Stick.Core.Ragdoll;

public class RagdollTests
{
    public static TheoryData<string> Chapters => [.. FigureReport.Chapters.Keys];

    [Theory]
    [MemberData(nameof(Chapters))]
    public async Task The_figure_keeps_its_numbers(string chapter)
    {
        using Play play = Play.Start("Test_Floor");
        Task<ReportRow[]> rows = FigureReport.Chapters[chapter]();
        play.Until(() => rows.IsCompleted, within: 1200);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    /// <summary>In the air, where the solver itself needs no memory.</summary>
    [Fact]
    public void A_figure_that_lives_and_moves_makes_no_garbage()
    {
        using Play play = Play.Start("Test_Floor", developer: false);
        Physics.Gravity = default;
        play.Wait(1);
        long without = Garbage.OfAFrame();
        SController turning = Figures.AddPlayer(10, 50), walking = Figures.AddEnemy(20, 50);
        turning.SetTorqueInput(1);
        FigureSandbox.Walk(walking, enable: true);
        play.Wait(2);
        turning.physicsController.WeakenJoints(1000);
        Assert.InRange(Garbage.OfAFrame(), 0, without);
    }
}
