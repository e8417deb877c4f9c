using Mirevale.Stick.Core;

namespace Mirevale.DevTools.Figure;

/// <summary>What scripts can have the yard's figure do.</summary>
static class FigureWords
{
    static SController Figure => Scenes.First<SController>()!;

    [Probe("figure.state")]
    static SCState State => Figure.State.Value;

    [Command("figure.face")]
    static void Face(string side) => Figure.SetOrientation(Enum.Parse<SOrientation>(side));

    /// <summary>At once, as the ragdoll's goal or as what is seen.</summary>
    [Command("figure.play")]
    static void Play(string state) => Figure.animationController.PlayStunt(state);

    /// <summary>As fast as the share says, from 0 to 1.</summary>
    [Command("figure.run")]
    static void Run(float speedPercent) => Scenes.First<FigureYard>()!.Run(speedPercent);

    /// <summary>The ragdoll is led to the idle figure that stands beside it.</summary>
    [Command("figure.getup")]
    internal static void GetUp()
    {
        SController figure = Figure;
        figure.animationController.Object.Position = new(figure.GetLimb("spine0").GetTransform().Position.X, 0.915f);
        figure.animationController.PlayRunIdleAnimation();
        figure.lerpController.LerpPhysicsToAnimationIK(figure, () =>
        {
            figure.ShowSPhysicsObjectGraphics(false);
            figure.ShowSAnimationObjectGraphics(true);
        });
    }

    /// <summary>A ragdoll gets up and walks.</summary>
    [Command("figure.walk")]
    static void Walk() => Walk(Figure);

    internal static void Walk(SController figure)
    {
        figure.physicsController.SetStabilizationLimbsJoints(10, 1000, 0.2f, null);
        figure.PlayStuntHard("Ragdoll_Run_0");
        figure.RagdollState.Value = StickRagdollState.Walk;
    }

    /// <summary>In degrees: 0 is level, 90 straight up.</summary>
    [Command("figure.jump")]
    static void Jump(float angle) => Figure.PerformJump(new() { jumpAngle = angle, angleIsGlobal = true });
}
