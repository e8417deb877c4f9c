namespace Mirevale.Stick.Core.Motion;

/// <summary>Makes the arms paddle through the air on longer flights. Only the sprites move: the ragdoll keeps its arms stretched, so the flight isn't affected.</summary>
[Order(100)]
public class FlightArmAnimation : FigureComponent
{
    const float LoosenDelay = 0.45f,   // seconds of flight before the arms start to loosen
        LoosenTime = 0.35f,   // seconds until the arms are completely loose
        StretchTime = 0.12f,   // seconds until the arms are stretched again
        StrokeTime = 0.85f;   // seconds for each stroke
    const float ShoulderAngle = 100, ElbowAngle = 45;   // degrees at the lowest point of a stroke

    float _airTime, _looseness, _strokePhase;

    bool IsFlying => Figure is { IsFree: true, isStunned: false, IsMountedOnVehicle: false } && !Ragdoll.isHanging && Ragdoll.GetGroundedLimbsCount() == 0 && Skeleton.anim.GetStateName() == FigureMovement.StretchedClip;

    protected override void OnLateFrame()
    {
        _airTime = IsFlying ? _airTime + Clock.Delta : 0;
        bool isLoose = _airTime > LoosenDelay;
        if (!isLoose && _looseness == 0)
            return;
        _strokePhase = _looseness == 0 ? 0 : _strokePhase + Clock.Delta / StrokeTime;
        _looseness = Math.Clamp(_looseness + Clock.Delta / (isLoose ? LoosenTime : -StretchTime), 0, 1);
        Paddle("rarm1", "rarm2", _strokePhase);
        Paddle("larm1", "larm2", _strokePhase + 0.5f);
    }

    /// <summary>Rotates the sprites of an arm. The forearm also has to move, so that it stays attached to the elbow.</summary>
    void Paddle(string upperArm, string forearm, float phase)
    {
        (SPhysicsLimb upper, SPhysicsLimb lower) = (Ragdoll.GetPhysicsLimb(upperArm)!, Ragdoll.GetPhysicsLimb(forearm)!);
        float depth = SUtils.ToInt(Figure.Orientation) * _looseness * (1 - MathF.Cos(MathF.Tau * phase)) / 2;
        SetSpriteAngle(upper, -ShoulderAngle * depth);
        SetSpriteAngle(lower, (ElbowAngle - ShoulderAngle) * depth);
        lower.limbSpriteRenderer.Object.LocalPosition = lower.t.ToLocal(upper.t.Position + Geometry.Rotate(lower.t.Position - upper.t.Position, -ShoulderAngle * depth));
    }

    /// <summary>Sets the sprite's angle relative to its limb.</summary>
    static void SetSpriteAngle(SPhysicsLimb limb, float angle) => limb.limbSpriteRenderer.Object.LocalAngle = angle - FigureInfo.Current[limb.limbName].RagdollAngle;
}
