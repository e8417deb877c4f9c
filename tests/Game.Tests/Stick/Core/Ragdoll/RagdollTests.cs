using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;

namespace Mirevale.Tests.Stick.Core.Ragdoll;

public class RagdollTests
{
    public static TheoryData<string> Chapters => [.. FigureReport.Chapters.Keys];

    [Theory]
    [MemberData(nameof(Chapters))]
    public async Task Measurements_stay_in_range(string chapter)
    {
        using Play play = Play.Start("Test_Floor");
        Task<ReportRow[]> rows = FigureReport.Chapters[chapter]();
        play.Until(() => rows.IsCompleted, within: 1200);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    /// <summary>Tested in mid-air, where the physics solver doesn't allocate anything itself.</summary>
    [Fact]
    public void Moving_figures_create_no_garbage()
    {
        using Play play = Play.Start("Test_Floor", isDeveloper: false);
        Physics.Gravity = default;
        play.Wait(1);
        long baseline = AllocationMeter.MeasureBytesPerFrame();
        SController rotatingFigure = Figures.AddPlayer(10, 50), walkingFigure = Figures.AddEnemy(20, 50);
        rotatingFigure.SetTorqueInput(1);
        FigureSandbox.Walk(walkingFigure, enable: true);
        play.Wait(2);
        rotatingFigure.physicsController.WeakenJoints(1000);
        Assert.InRange(AllocationMeter.MeasureBytesPerFrame(), 0, baseline);
    }
}
