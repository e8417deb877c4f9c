namespace Mirevale.Stick.Core.Motion;

/// <summary>A while after the take-off the arms come loose and paddle through the air. That is only drawn: the ragdoll keeps them stretched, so nobody flies or lands differently for it.</summary>
[Order(100)]
public class FlightArmAnimation : FigureComponent
{
    /// <summary>In seconds: of flight until they come loose, until they are wholly so, until they are stretched again, and of a stroke.</summary>
    const float StiffTime = 0.45f, LoosenTime = 0.35f, StretchTime = 0.12f, StrokeTime = 0.85f;

    /// <summary>In degrees, at the lowest point of a stroke: of the shoulder downwards, and of the elbow.</summary>
    const float ShoulderAngle = 100, ElbowAngle = 45;

    float _airTime, _looseness, _strokePhase;

    bool IsFlying => Figure is { IsFree: true, isStunned: false, IsMountedOnVehicle: false } && !Ragdoll.isHanging && Ragdoll.GetGroundedLimbsCount() == 0 && Skeleton.anim.State() == FigureMovement.StretchedClip;

    protected override void OnLateFrame()
    {
        _airTime = IsFlying ? _airTime + Clock.Delta : 0;
        bool isLoose = _airTime > StiffTime;
        if (!isLoose && _looseness == 0)
            return;
        _strokePhase = _looseness == 0 ? 0 : _strokePhase + Clock.Delta / StrokeTime;
        _looseness = Math.Clamp(_looseness + Clock.Delta / (isLoose ? LoosenTime : -StretchTime), 0, 1);
        Paddle("rarm1", "rarm2", _strokePhase);
        Paddle("larm1", "larm2", _strokePhase + 0.5f);
    }

    /// <summary>The forearm is drawn where the elbow now is.</summary>
    void Paddle(string upperArm, string forearm, float phase)
    {
        (SPhysicsLimb upper, SPhysicsLimb lower) = (Ragdoll.GetPhysicsLimb(upperArm)!, Ragdoll.GetPhysicsLimb(forearm)!);
        float depth = SUtils.ToInt(Figure.Orientation) * _looseness * (1 - MathF.Cos(MathF.Tau * phase)) / 2;
        SetSpriteAngle(upper, -ShoulderAngle * depth);
        SetSpriteAngle(lower, (ElbowAngle - ShoulderAngle) * depth);
        lower.limbSpriteRenderer.Object.LocalPosition = lower.t.ToLocal(upper.t.Position + Geometry.Rotate(lower.t.Position - upper.t.Position, -ShoulderAngle * depth));
    }

    /// <summary>Off the way that its limb lies.</summary>
    static void SetSpriteAngle(SPhysicsLimb limb, float angle) => limb.limbSpriteRenderer.Object.LocalAngle = angle - FigureInfo.Current[limb.limbName].RagdollAngle;
}
