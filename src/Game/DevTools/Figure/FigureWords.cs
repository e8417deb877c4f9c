using Mirevale.DevTools.Yard;

namespace Mirevale.DevTools.Figure;

/// <summary>What scripts can have the figure do.</summary>
static class FigureWords
{
    static FigureYard Yard => Scenes.First<FigureYard>()!;

    [Probe("figure.state")]
    static SCState State => FigureYard.Figure.State.Value;

    [Probe("figure.x")]
    static float X => FigureYard.Figure.GetCurrentRootT().Position.X;

    [Probe("figure.y")]
    static float Y => FigureYard.Figure.GetCurrentRootT().Position.Y;

    /// <summary>A hand has hold of something, or a zipline of him.</summary>
    [Probe("figure.holds")]
    static bool Holds => FigureYard.Figure.physicsController.IsGrabbed.Value;

    /// <summary>The share that is left.</summary>
    [Probe("figure.health")]
    static float Health => FigureYard.Figure.healthPercent;

    [Command("figure.face")]
    static void Face(SOrientation side) => FigureYard.Face(side);

    /// <summary>At once, as the ragdoll's goal or as what is seen.</summary>
    [Command("figure.play")]
    static void Play(string state) => FigureYard.Figure.PlayStuntHard(state);

    /// <summary>As fast as the share says, from 0 to 1.</summary>
    [Command("figure.run")]
    static void Run(float speedPercent) => Yard.Run(speedPercent);

    [Command("figure.getup")]
    static void GetUp() => FigureYard.GetUp();

    [Command("figure.walk")]
    static void Walk() => FigureYard.Walk(FigureYard.Figure, on: true);

    /// <summary>In degrees: 0 is to the right, 90 straight up.</summary>
    [Command("figure.jump")]
    static void Jump(float angle) => Yard.Jump(angle);

    /// <summary>As a ragdoll without speed.</summary>
    [Command("figure.drop")]
    static void Drop(float x, float y)
    {
        FigureYard.Stand();
        FigureYard.Figure.animationController.Object.Position = new(x, y);
        FigureYard.LetGo(FigureYard.Figure);
    }

    [Command("figure.turn")]
    static void Turn(int clockwise) => FigureYard.Figure.SetTorqueInput(clockwise);

    /// <summary>Prints what the figure can do, measured: a chapter of the report, or all.</summary>
    [Command("figure.report")]
    static async Task Report(string chapter)
    {
        var rows = new List<ReportRow>();
        foreach ((string name, Func<Task<ReportRow[]>> measure) in FigureReport.Chapters)
            if (chapter == name || chapter == "all")
                rows.AddRange(await measure());
        if (rows.Count == 0)
            EngineLog.Error($"The report has no chapter '{chapter}', only {string.Join(", ", FigureReport.Chapters.Keys)} and all.");
        else
            EngineLog.Info($"The figure, measured:\n{string.Join('\n', rows)}");
    }
}
