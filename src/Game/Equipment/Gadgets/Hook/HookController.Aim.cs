namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Where it would bite. The template's sample can be asked too.</summary>
public partial class HookController
{
    /// <summary>In degrees: how steeply it shoots at least, and how far apart it tries.</summary>
    const float MinAimAngle = 20, AimStep = 5;

    /// <summary>So many degrees ahead of him the rock throws him farther than above him.</summary>
    const float AimLead = 20;

    /// <summary>In metres. From what is nearer nobody swings.</summary>
    const float MinShotDistance = 2;

    /// <summary>What the claw bites, and what the line bends around.</summary>
    public LayerSet ropeBendMask;

    /// <summary>Of the whole line, in metres.</summary>
    public float maxRopeDistance = 20;

    /// <summary>Of all that lies above and ahead of him, what is nearest to where his trunk points; only without that what lies behind him. Ahead is where he steers, or else where he flies.</summary>
    bool TryAim(SController stick, out RayHit hit)
    {
        SPController ragdoll = stick.physicsController;
        Vector2 from = ragdoll.GetMiddleGrabPoint();
        bool isMovingLeft = (stick.torqueInput != 0 ? stick.torqueInput : ragdoll.GetRootVelocity().X) < 0;
        float preferredAngle = Math.Clamp(ToWorldAngle(GetTorsoAngle(ragdoll)) - AimLead, MinAimAngle, 90);
        for (float deviation = 0; deviation <= 90 - MinAimAngle; deviation += AimStep)
            if (preferredAngle + deviation <= 90 && TryReach(from, ToWorldAngle(preferredAngle + deviation), out hit) || preferredAngle - deviation >= MinAimAngle && TryReach(from, ToWorldAngle(preferredAngle - deviation), out hit))
                return true;
        for (float angle = 90; angle <= 180 - MinAimAngle; angle += AimStep)
            if (TryReach(from, ToWorldAngle(angle), out hit))
                return true;
        hit = default;
        return false;

        float ToWorldAngle(float angle) => isMovingLeft ? Utils.MirrorAlongY(angle) : angle;
    }

    bool TryReach(Vector2 from, float angle, out RayHit hit) =>
        Physics.Raycast(from, Geometry.Direction(angle), maxRopeDistance, ropeBendMask, out hit) && hit.Distance >= MinShotDistance;

    /// <summary>From −90 to 270: straight down it is as far to the left as to the right.</summary>
    static float GetTorsoAngle(SPController ragdoll)
    {
        Vector2 up = default;
        for (int spine = 0; spine < 3; spine++)
            up += ragdoll.physicsLimbs[spine].t.Up;
        float angle = Geometry.AngleOf(up);
        return angle < -90 ? angle + 360 : angle;
    }
}
