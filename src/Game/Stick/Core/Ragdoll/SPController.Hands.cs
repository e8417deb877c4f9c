using Korvo.Physics;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Handles grabbing and letting go.</summary>
public partial class SPController
{
    const float RegrabDelay = 2;   // seconds after letting go of an object before a hand grabs it from a distance again
    const float MaxPullPerStep = 0.15f;   // metres; pulling the figure any further in a single step would look like teleporting

    readonly Collider[] _collidersCache = new Collider[32];
    readonly MRaycastHit[] _hitsCache = new MRaycastHit[1];

    public GrabLimb[] grabLimbs = [];
    public GrabSettings grabSettings = new();

    public bool isGrabbing => Array.Exists(grabLimbs, static hand => hand.state == GrabLimbState.grab);

    /// <summary>Whether the figure is hanging by its hands or from a zipline.</summary>
    public bool isHanging => isGrabbing || ziplineJoint.Exists();

    public bool GrabListenerIsPresent(IGrabListener listener) => Array.Exists(grabLimbs, hand => hand.lastGrabListener == listener);

    /// <summary>Returns whether either hand holds the object.</summary>
    public bool Holds(SceneObject obj) => Array.Exists(grabLimbs, hand => hand.state == GrabLimbState.grab && hand.lastGrabObject == obj);

    public Vector2 GetMiddleGrabPoint()
    {
        Vector2 sum = default;
        foreach (GrabLimb hand in grabLimbs)
            sum += hand.grabPoint.Position;
        return sum / grabLimbs.Length;
    }

    /// <summary>Makes each free hand grab the nearest object within reach. Called in every physics step.</summary>
    public void StepGrab()
    {
        foreach (GrabLimb hand in grabLimbs)
            if (hand.state == GrabLimbState.none)
                GrabNearest(hand);
    }

    /// <summary>Makes free hands grab the target from farther away than usual, unless the figure has just let go of it.</summary>
    public void GrabFromDistance(Collider target, float maxDistance)
    {
        if (Controller is not { State.Value: SCState.physics, physicsControllerSettings.useAutoGrab: true })
            return;
        foreach (GrabLimb hand in grabLimbs)
        {
            Vector2 palm = hand.grabPoint.Position, nearest = target.ClosestPoint(palm);
            bool isLeaving = hand.lastGrabObject == target.Object && Clock.Now < hand.lastGrabTime + RegrabDelay;
            if (hand.state != GrabLimbState.none || isLeaving || Vector2.Distance(palm, nearest) >= maxDistance || !CanGrab(hand, target.Object))
                continue;
            StretchArm(hand, nearest);
            Vector2 offset = nearest - hand.grabPoint.Position;
            float distance = offset.Length();
            if (distance > MaxPullPerStep)
            {
                float recedingSpeed = Math.Max(Vector2.Dot((target.Body?.VelocityBeforeStep ?? default) - GetRootVelocity(), offset) / distance, 0);
                offset *= (MaxPullPerStep + recedingSpeed * Clock.Step) / distance;
            }
            LimbsRbAction(body => body.Object.Position += offset);   // move the whole figure, because an arm that doesn't reach would tear off
            if (distance > MaxPullPerStep)
                return;
            TryGrab(hand, target.Object, nearest);
        }
    }

    /// <summary>Moves the hand to the target, or as close as the arm allows. Also sets the joints' angles, because the elbow could otherwise bend the wrong way.</summary>
    public void StretchArm(GrabLimb hand, Vector2 target)
    {
        SceneObject lower = hand.limb.Object, upper = lower.Get<SPhysicsLimb>()!.hj!.OtherBody!.Object;
        Vector2 shoulder = upper.Position, elbow = lower.Position, palm = hand.grabPoint.Position;
        float length = Vector2.Distance(shoulder, elbow) + Vector2.Distance(elbow, palm);
        float bend = SUtils.ToInt(Orientation) * float.RadiansToDegrees(MathF.Acos(Math.Min(Vector2.Distance(shoulder, target) / length, 1)));
        float direction = Geometry.AngleOf(target - shoulder), rotation = direction - bend - Geometry.AngleOf(elbow - shoulder);
        upper.Angle += rotation;
        lower.Position = shoulder + Geometry.Rotate(elbow - shoulder, rotation);
        lower.Angle += direction + bend - Geometry.AngleOf(palm - elbow);
    }

    /// <summary>Makes the hand grab an object at the given point, unless the hand has just let go of it.</summary>
    public void TryGrab(GrabLimb grabLimb, SceneObject? obj, Vector2 connectionPoint)
    {
        if (!obj.Exists() || !CanGrab(grabLimb, obj))
            return;
        Body heldBody = obj.GetInParents<Body>() ?? obj.Add(new Body { Kinematic = true });
        grabLimb.connectionHJ = grabLimb.limb.Object.Add(new HingeJoint
        {
            OtherBody = heldBody,
            Anchor = grabLimb.limb.Object.ToLocal(grabLimb.grabPoint.Position),
            OtherAnchor = heldBody.Object.ToLocal(connectionPoint),
            BreakForce = grabSettings.grabBreakForce,
            BreakTorque = grabSettings.grabBreakTorque,
        });
        (grabLimb.lastGrabObject, grabLimb.lastGrabRoot, grabLimb.lastGrabListener) = (obj, GetTopmostParent(obj), obj.Get<IGrabListener>());
        (grabLimb.state, grabLimb.lastGrabTime) = (GrabLimbState.grab, Clock.Now);
        ApplyJointParams();
        Controller.PlayGrabSound(connectionPoint);
        foreach (IGrabListener listener in GetListeners(obj))
            listener.OnGrab(grabLimb, heldBody);
    }

    /// <summary>Makes both hands let go. For a moment, they can't grab the same object again.</summary>
    public void Ungrab()
    {
        if (isGrabbing)
            Release(grabLimbs);
    }

    /// <summary>Makes the hands let go of everything except the given object.</summary>
    public void ReleaseOthers(SceneObject obj)
    {
        if (Array.FindAll(grabLimbs, hand => hand.state == GrabLimbState.grab && hand.lastGrabObject != obj) is { Length: > 0 } others)
            Release(others);
    }

    public void UngrabZipline()
    {
        ziplineJoint?.Destroy();
        ziplineJoint = null;
    }

    void GrabNearest(GrabLimb hand)
    {
        Vector2 palm = hand.grabPoint.Position;
        int count = Physics.OverlapCircle(palm, grabSettings.grabRadius, grabSettings.grabMask, _collidersCache);
        if (count == 0)
        {
            GrabNearestRope(hand, palm);
            return;
        }
        Collider nearest = _collidersCache[0];
        foreach (Collider collider in _collidersCache.AsSpan(1, count - 1))
            if (Vector2.DistanceSquared(collider.ClosestPoint(palm), palm) < Vector2.DistanceSquared(nearest.ClosestPoint(palm), palm))
                nearest = collider;
        TryGrab(hand, nearest.Object, nearest.ClosestPoint(palm));
    }

    void GrabNearestRope(GrabLimb hand, Vector2 palm)
    {
        if (MPhysics.OverlapSphere(palm, grabSettings.grabRadius, grabSettings.grabMask, _hitsCache) > 0
            && _hitsCache[0].Body is MPoint { Parent: { } owner } point && !IsOnGrabCooldown(hand, owner))
            TryGrab(hand, owner.Get<IRope>()?.Grab(this, point, GetRootVelocity(), palm), palm);
    }

    /// <summary>Releases hands that have been torn off, or were holding an object that no longer exists.</summary>
    void ReleaseSlippedHands()
    {
        if (!ziplineJoint.Exists())
            ziplineJoint = null;
        foreach (GrabLimb hand in grabLimbs)
            if (hand.state == GrabLimbState.grab && !hand.connectionHJ.Exists())
                Release(hand);
    }

    /// <summary>Releases the hands, then notifies the listeners. A listener held with both hands is notified only once.</summary>
    void Release(params GrabLimb[] hands)
    {
        GrabLimb[] holdingHands = Array.FindAll(hands, static hand => hand.state == GrabLimbState.grab);
        foreach (GrabLimb hand in hands)
        {
            hand.connectionHJ?.Destroy();
            (hand.connectionHJ, hand.state, hand.lastGrabTime) = (null, GrabLimbState.none, Clock.Now);
        }
        ApplyJointParams();
        var notifiedListeners = new HashSet<IGrabListener>();
        foreach (GrabLimb hand in holdingHands)
            foreach (IGrabListener listener in GetListeners(hand.lastGrabObject!))
                if (listener.Exists() && notifiedListeners.Add(listener))
                    listener.OnUngrab(hand);
    }

    bool CanGrab(GrabLimb hand, SceneObject obj) => !Controller.IsMountedOnVehicle && !IsOnGrabCooldown(hand, obj) && obj.GetInParents<SController>() is not { CanBeGrabbed: false };

    /// <summary>Returns whether the hand let go of this object too recently to grab it again. Other objects have no cooldown.</summary>
    bool IsOnGrabCooldown(GrabLimb hand, SceneObject obj) => Clock.Now <= hand.lastGrabTime + grabSettings.onGrabLostDelay && GetTopmostParent(obj) == hand.lastGrabRoot;

    /// <summary>Returns whether the limb belongs to an arm that is holding something.</summary>
    bool IsArmHolding(SPhysicsLimb limb)
    {
        foreach (GrabLimb hand in grabLimbs)
            if ((hand.state == GrabLimbState.grab || ziplineJoint?.Object == hand.limb.Object) && (hand.limb == limb.rb || hand.limb.Get<SPhysicsLimb>()!.hj!.OtherBody == limb.rb))
                return true;
        return false;
    }

    /// <summary>Returns the listener on the object itself and the one on its closest ancestor, if they exist.</summary>
    static IEnumerable<IGrabListener> GetListeners(SceneObject obj) =>
        new[] { obj.Get<IGrabListener>(), obj.Parent?.GetInParents<IGrabListener>() }.OfType<IGrabListener>();

    static SceneObject GetTopmostParent(SceneObject obj)
    {
        while (obj.Parent is { } parent)
            obj = parent;
        return obj;
    }
}
