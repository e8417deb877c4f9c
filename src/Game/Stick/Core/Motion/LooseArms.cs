namespace Mirevale.Stick.Core.Motion;

/// <summary>A while after the take-off the arms come loose and paddle through the air. That is only drawn: the ragdoll keeps them stretched, so nobody flies or lands differently for it.</summary>
[Order(100)]
public class LooseArms : FigurePart
{
    /// <summary>In seconds: of flight until they come loose, until they are wholly so, until they are stretched again, and of a stroke.</summary>
    const float Stiff = 0.45f, Loosening = 0.35f, Stretching = 0.12f, Stroke = 0.85f;

    /// <summary>In degrees, at the lowest point of a stroke: of the shoulder downwards, and of the elbow.</summary>
    const float Reach = 100, Bend = 45;

    float _flight, _looseness, _strokes;

    bool IsFlying => Figure is { IsFree: true, isStunned: false, IsMountedOnVehicle: false } && !Ragdoll.isHanging && Ragdoll.GetGroundedLimbsCount() == 0 && Skeleton.anim.State() == Moves.Stretched;

    protected override void OnLateFrame()
    {
        _flight = IsFlying ? _flight + Clock.Delta : 0;
        bool isLoose = _flight > Stiff;
        if (!isLoose && _looseness == 0)
            return;
        _strokes = _looseness == 0 ? 0 : _strokes + Clock.Delta / Stroke;
        _looseness = Math.Clamp(_looseness + Clock.Delta / (isLoose ? Loosening : -Stretching), 0, 1);
        Paddle("rarm1", "rarm2", _strokes);
        Paddle("larm1", "larm2", _strokes + 0.5f);
    }

    /// <summary>The forearm is drawn where the elbow now is.</summary>
    void Paddle(string upperArm, string forearm, float strokes)
    {
        (SPhysicsLimb upper, SPhysicsLimb lower) = (Ragdoll.GetPhysicsLimb(upperArm)!, Ragdoll.GetPhysicsLimb(forearm)!);
        float depth = SUtils.ToInt(Figure.Orientation) * _looseness * (1 - MathF.Cos(MathF.Tau * strokes)) / 2;
        Draw(upper, -Reach * depth);
        Draw(lower, (Bend - Reach) * depth);
        lower.limbSpriteRenderer.Object.LocalPosition = lower.t.ToLocal(upper.t.Position + Geometry.Rotate(lower.t.Position - upper.t.Position, -Reach * depth));
    }

    /// <summary>Off the way that its limb lies.</summary>
    static void Draw(SPhysicsLimb limb, float angle) => limb.limbSpriteRenderer.Object.LocalAngle = angle - FigureInfo.Current[limb.limbName].RagdollAngle;
}
