using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Figure;

static class FigureCommands
{
    static FigureSandbox Sandbox => Scenes.First<FigureSandbox>()!;

    [Probe("figure.state")]
    static SCState State => FigureSandbox.Figure.State.Value;

    [Probe("figure.x")]
    static float X => FigureSandbox.Figure.GetCurrentRootT().Position.X;

    [Probe("figure.y")]
    static float Y => FigureSandbox.Figure.GetCurrentRootT().Position.Y;

    /// <summary>Whether the figure is holding on to something, including ziplines.</summary>
    [Probe("figure.holds")]
    static bool IsHolding => FigureSandbox.Figure.physicsController.IsGrabbed.Value;
    [Probe("figure.health")]
    static float Health => FigureSandbox.Figure.healthPercent;   // 0 to 1

    [Command("figure.face")]
    static void SetFacing(SOrientation facing) => FigureSandbox.SetFacing(facing);

    /// <summary>Plays a clip without a transition. A ragdoll only tries to follow it.</summary>
    [Command("figure.play")]
    static void Play(string clip) => FigureSandbox.Figure.PlayStuntHard(clip);

    /// <summary>Makes the figure run. `speed` is between 0 (slowest) and 1 (fastest).</summary>
    [Command("figure.run")]
    static void Run(float speed) => Sandbox.Run(speed);

    [Command("figure.getup")]
    static void GetUp() => FigureSandbox.GetUp();

    [Command("figure.walk")]
    static void Walk() => FigureSandbox.Walk(FigureSandbox.Figure, enable: true);

    /// <summary>Makes the figure jump at an angle in degrees: 0 is right, 90 is up.</summary>
    [Command("figure.jump")]
    static void Jump(float angle) => Sandbox.Jump(angle);

    /// <summary>Drops the figure as a ragdoll, with no initial speed.</summary>
    [Command("figure.drop")]
    static void Drop(float x, float y)
    {
        FigureSandbox.Stand();
        FigureSandbox.Figure.animationController.Object.Position = new(x, y);
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
    }

    [Command("figure.spin")]
    static void Spin(int clockwise) => FigureSandbox.Figure.SetTorqueInput(clockwise);

    /// <summary>Logs measurements of the figure's behaviour. `chapter` is a key of <see cref="FigureReport.Chapters"/>, or "all".</summary>
    [Command("figure.report")]
    static async Task Report(string chapter)
    {
        var rows = new List<ReportRow>();
        foreach ((string name, Func<Task<ReportRow[]>> measure) in FigureReport.Chapters)
            if (chapter == name || chapter == "all")
                rows.AddRange(await measure());
        if (rows.Count == 0)
            EngineLog.Error($"The report has no chapter '{chapter}'. Use {string.Join(", ", FigureReport.Chapters.Keys)} or all.");
        else
            EngineLog.Info($"Figure measurements:\n{string.Join('\n', rows)}");
    }
}
