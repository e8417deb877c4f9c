using Mirevale.DevTools.Figure;

namespace Mirevale.Tests.Stick;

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
        Assert.All(await rows, row => Assert.True(row.Holds, $"{row}"));
    }
}
