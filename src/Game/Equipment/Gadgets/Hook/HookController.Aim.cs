namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Handles aiming. This code also runs on a shared sample instance, so it must not depend on the hook's state.</summary>
public partial class HookController
{
    const float MinAimAngle = 20,   // degrees above the horizontal
        AimStep = 5;   // degrees between attempts
    const float AimLead = 20;   // degrees ahead of the torso's direction, for a longer swing
    const float MinShotDistance = 2;   // metres; anything closer leaves no room to swing

    public LayerSet ropeBendMask;   // layers the claw can latch on to and the rope bends around
    public float maxRopeDistance = 20;   // metres, including the parts around corners

    /// <summary>Finds something for the claw to latch on to, preferably ahead of the figure and close to where its torso points. "Ahead" is where the player is steering or, without any input, where the figure is flying.</summary>
    bool TryAim(SController stick, out RayHit hit)
    {
        SPController ragdoll = stick.physicsController;
        Vector2 start = ragdoll.GetMiddleGrabPoint();
        bool isMovingLeft = (stick.torqueInput != 0 ? stick.torqueInput : ragdoll.GetRootVelocity().X) < 0;
        float preferredAngle = Math.Clamp(ToWorldAngle(GetTorsoAngle(ragdoll)) - AimLead, MinAimAngle, 90);
        for (float deviation = 0; deviation <= 90 - MinAimAngle; deviation += AimStep)
            if (preferredAngle + deviation <= 90 && TryReach(start, ToWorldAngle(preferredAngle + deviation), out hit) || preferredAngle - deviation >= MinAimAngle && TryReach(start, ToWorldAngle(preferredAngle - deviation), out hit))
                return true;
        for (float angle = 90; angle <= 180 - MinAimAngle; angle += AimStep)
            if (TryReach(start, ToWorldAngle(angle), out hit))
                return true;
        hit = default;
        return false;

        float ToWorldAngle(float angle) => isMovingLeft ? Utils.MirrorAlongY(angle) : angle;
    }

    bool TryReach(Vector2 start, float angle, out RayHit hit) =>
        Physics.Raycast(start, Geometry.Direction(angle), maxRopeDistance, ropeBendMask, out hit) && hit.Distance >= MinShotDistance;

    /// <summary>Returns the torso's direction in degrees, from −90 to 270. Anything left of straight up is above 90.</summary>
    static float GetTorsoAngle(SPController ragdoll)
    {
        Vector2 up = default;
        for (int spine = 0; spine < 3; spine++)
            up += ragdoll.physicsLimbs[spine].t.Up;
        float angle = Geometry.AngleOf(up);
        return angle < -90 ? angle + 360 : angle;
    }
}
