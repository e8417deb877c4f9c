using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Figure;

/// <summary>What scripts can have the figure do.</summary>
static class FigureCommands
{
    static FigureSandbox Yard => Scenes.First<FigureSandbox>()!;

    [Probe("figure.state")]
    static SCState State => FigureSandbox.Figure.State.Value;

    [Probe("figure.x")]
    static float X => FigureSandbox.Figure.GetCurrentRootT().Position.X;

    [Probe("figure.y")]
    static float Y => FigureSandbox.Figure.GetCurrentRootT().Position.Y;

    /// <summary>A hand has hold of something, or a zipline of him.</summary>
    [Probe("figure.holds")]
    static bool Holds => FigureSandbox.Figure.physicsController.IsGrabbed.Value;

    /// <summary>The share that is left.</summary>
    [Probe("figure.health")]
    static float Health => FigureSandbox.Figure.healthPercent;

    [Command("figure.face")]
    static void Face(SOrientation side) => FigureSandbox.SetFacing(side);

    /// <summary>At once, as the ragdoll's goal or as what is seen.</summary>
    [Command("figure.play")]
    static void Play(string state) => FigureSandbox.Figure.PlayStuntHard(state);

    /// <summary>As fast as the share says, from 0 to 1.</summary>
    [Command("figure.run")]
    static void Run(float speedPercent) => Yard.Run(speedPercent);

    [Command("figure.getup")]
    static void GetUp() => FigureSandbox.GetUp();

    [Command("figure.walk")]
    static void Walk() => FigureSandbox.Walk(FigureSandbox.Figure, enable: true);

    /// <summary>In degrees: 0 is to the right, 90 straight up.</summary>
    [Command("figure.jump")]
    static void Jump(float angle) => Yard.Jump(angle);

    /// <summary>As a ragdoll without speed.</summary>
    [Command("figure.drop")]
    static void Drop(float x, float y)
    {
        FigureSandbox.Stand();
        FigureSandbox.Figure.animationController.Object.Position = new(x, y);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
    }

    [Command("figure.turn")]
    static void Turn(int clockwise) => FigureSandbox.Figure.SetTorqueInput(clockwise);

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
