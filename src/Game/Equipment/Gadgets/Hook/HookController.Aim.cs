using Mirevale.Stick.Core;

namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Where it would bite. The template's sample can be asked too.</summary>
public partial class HookController
{
    /// <summary>In degrees: how steeply it shoots at least, and how far apart it tries.</summary>
    const float Flattest = 20, AimStep = 5;

    /// <summary>So many degrees ahead of him the rock throws him farther than above him.</summary>
    const float Lead = 20;

    /// <summary>In metres. From what is nearer nobody swings.</summary>
    const float ShortestShot = 2;

    /// <summary>What the claw bites, and what the line bends around.</summary>
    public LayerSet ropeBendMask;

    /// <summary>Of the whole line, in metres.</summary>
    public float maxRopeDistance = 20;

    /// <summary>Of all that lies above him, what is nearest to where his trunk points.</summary>
    bool TryAim(SController stick, out RayHit hit)
    {
        Vector2 from = stick.physicsController.GetMiddleGrabPoint();
        int forwards = stick.physicsController.GetRootVelocity().X > 0 ? -1 : 1;
        float wanted = Math.Clamp(TrunkAngle(stick) + forwards * Lead, Flattest, 180 - Flattest);
        for (int i = 0; i * AimStep <= 180 - 2 * Flattest; i++)
            if (Reaches(from, wanted + i * forwards * AimStep, out hit) || Reaches(from, wanted - i * forwards * AimStep, out hit))
                return true;
        hit = default;
        return false;
    }

    bool Reaches(Vector2 from, float angle, out RayHit hit)
    {
        hit = default;
        return angle is >= Flattest and <= 180 - Flattest && Physics.Ray(from, Geometry.Direction(angle), maxRopeDistance, ropeBendMask, out hit) && hit.Distance >= ShortestShot;
    }

    /// <summary>From −90 to 270: straight down it is as far to the left as to the right.</summary>
    static float TrunkAngle(SController stick)
    {
        Vector2 up = default;
        for (int spine = 0; spine < 3; spine++)
            up += stick.physicsController.physicsLimbs[spine].t.Up;
        float angle = Geometry.AngleOf(up);
        return angle < -90 ? angle + 360 : angle;
    }
}
