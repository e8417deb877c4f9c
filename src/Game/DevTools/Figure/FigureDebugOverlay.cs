using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Figure;

/// <summary>Draws the limits and targets of all joints, and displays live measurements of the player's figure.</summary>
public class FigureDebugOverlay : Component
{
    protected override void OnLateFrame()
    {
        foreach (SController figure in Scenes.All<SController>())
            if (figure.State.Value == SCState.physics)
                foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
                    Draw(limb);
        ShowMeasurements(FigureSandbox.Figure);
    }

    static void Draw(SPhysicsLimb limb)
    {
        if (limb.hj is not { Limits: { } limits, Spring: { } spring } joint)
            return;
        Vector2 jointPosition = limb.t.Position, bone = limb.boneEndT.Position - jointPosition;
        DrawAngle(limits.Min, Palette.Sky);
        DrawAngle(limits.Max, Palette.Sky);
        DrawAngle(spring.Target, Palette.Sun);
        DebugDraw.World.Line(jointPosition - new Vector2(0.04f, 0), jointPosition + new Vector2(0.04f, 0), Palette.Crimson, 0.08f);

        void DrawAngle(float angle, Color color) => DebugDraw.World.Line(jointPosition, jointPosition + Geometry.Rotate(bone, angle - joint.Angle) * 0.6f, color, 0.02f);
    }

    static void ShowMeasurements(SController figure)
    {
        SPController ragdoll = figure.physicsController;
        Korvo.Console.LogGUI($"joint gap {100 * ragdoll.GetGap():0.0} cm, overbend {ragdoll.GetOverbend():0.0}°, pose error {ragdoll.GetPoseError():0}°");
        Korvo.Console.LogGUI($"{ragdoll.GetRootVelocity().Length():0.0} m/s, {float.RadiansToDegrees(ragdoll.GetRootAngularVelocity()):0}°/s, health {figure.health:0}");
    }
}
