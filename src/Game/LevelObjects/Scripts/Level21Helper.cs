using Mirevale.LevelObjects.Movers;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Drops the drawbridge before it is fully raised. If the player lies down on it, the bridge tips and slides them to the far bank.</summary>
public class Level21Helper : LevelHelper
{
    const double RestTime = 0.6;   // seconds the player has to lie still
    const float MaxRestSpeed = 0.5f;   // m/s

    public HingeJoint? bridgeHj;
    public float bridgeMinAnge;   // degrees; once raised further than this, the bridge falls

    double _lastMoveTime;

    public SceneObject bridgeT => bridgeHj!.Object;

    protected override void OnFixedStep()
    {
        if (!bridgeHj.Exists())
            return;
        if (Geometry.NormalizeAngle(bridgeT.Angle) > bridgeMinAnge)
            bridgeHj.Motor = null;
        if (bridgeT.GetInParents<Drawbridge>() is not { IsDown: true } bridge || !IsLyingOn(bridge))
            _lastMoveTime = Clock.Now;
        else if (Clock.Now > _lastMoveTime + RestTime)
            bridge.Tip();
    }

    static bool IsLyingOn(Drawbridge bridge)
    {
        if (SController.PlayerFigure is not { State.Value: SCState.physics, condition: SCondition.alive } figure || figure.RagdollState.Value == StickRagdollState.Walk)
            return false;
        SPhysicsLimb hip = figure.physicsController.GetPhysicsLimb("spine0")!;
        Vector2 localPosition = bridge.Object.ToLocal(hip.t.Position);
        return localPosition is { X: > -Drawbridge.RampLength and < Drawbridge.Length, Y: > 0 and < 1.5f } && hip.rb.Velocity.Length() < MaxRestSpeed;
    }
}
