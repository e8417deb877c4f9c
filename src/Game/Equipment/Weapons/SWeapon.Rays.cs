using Korvo.Physics;
using Korvo.Ropes;
using Mirevale.Gameplay.Damage;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Equipment.Weapons;

/// <summary>What lies in the way of a shot: colliders, and ropes, which have none.</summary>
public partial class SWeapon
{
    const int MostHits = 16, MostRopes = 4;

    readonly RayHit[] raycastHits = new RayHit[MostHits];
    readonly MRaycastHit[] mRaycastHits = new MRaycastHit[MostRopes];

    /// <summary>Whom the shot has struck, the one who is being hit included.</summary>
    protected readonly List<SPController> stickmanList = [];

    static LayerSet Walls => Layers.Set("ground");

    /// <summary>Strikes the first thing in the way.</summary>
    protected bool Raycast(in RaycastArgs args, out Vector2 point, out Vector2 normal)
    {
        bool isHit = FindFirst(args, out RayHit hit);
        if (MRaycast(args, out MRaycastHit nearest) && nearest.Body is VerletRope rope && (!isHit || nearest.Distance < hit.Distance)
            && CheckRopeHit(args, rope, nearest, out point, out normal))
            return true;
        (point, normal) = (hit.Point, hit.Normal);
        if (!isHit)
            return false;
        Hurt(args, hit);
        ApplyTargetForce(args.Direction, hit);
        return true;
    }

    /// <summary>Goes through so many figures and strikes each of them once. Gives the number of hits.</summary>
    protected int RaycastAll(in RaycastArgs args, int maxStickmanCount)
    {
        int count = FindAll(args), ropes = MRaycastAll(args);
        stickmanList.Clear();
        float end = float.PositiveInfinity;
        foreach (ref readonly RayHit hit in raycastHits.AsSpan(0, count))
        {
            ApplyTargetForce(args.Direction, hit);
            if (!args.OnHit!(hit) || stickmanList.Count >= maxStickmanCount)
            {
                end = hit.Distance;
                break;
            }
            SPController? figure = hit.Collider.Get<SPhysicsLimb>()?.physicsController;
            if (figure != null && stickmanList.Contains(figure))
                continue;
            if (figure != null)
                stickmanList.Add(figure);
            Hurt(args, hit);
        }
        foreach (MRaycastHit hit in mRaycastHits.AsSpan(0, ropes))
            if (hit.Distance <= end && hit.Body is VerletRope rope)
                CheckRopeHit(args, rope, hit, out _, out _);
        return count + ropes;
    }

    /// <summary>The nearest of what has no collider.</summary>
    protected bool MRaycast(in RaycastArgs args, out MRaycastHit hit)
    {
        int count = MRaycastAll(args);
        hit = count > 0 ? mRaycastHits[0] : default;
        return count > 0;
    }

    /// <summary>Nearest first.</summary>
    protected int MRaycastAll(in RaycastArgs args)
    {
        int count = MPhysics.RaycastAll(shootPoint.Position, args.Direction, args.Distance, raycastMask, mRaycastHits);
        mRaycastHits.AsSpan(0, count).Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return count;
    }

    /// <summary>Whether a shot that meets the rope's box meets the rope, too. Its last shot cuts it.</summary>
    protected bool CheckRopeHit(in RaycastArgs args, VerletRope rope, MRaycastHit hit, out Vector2 point, out Vector2 normal)
    {
        if (!rope.HasHit(hit.Point, args.Direction, out int node, out point, out normal))
            return false;
        if (GetDamageArgs(args.Direction, new(point, default, hit.Distance)) is { } damage)
            rope.TakeDamage(damage);
        if (rope.Health <= 0)
            RopeCutter.Cut(rope, node);
        return true;
    }

    /// <summary>Who is hurt may stand above the collider that was hit.</summary>
    void Hurt(in RaycastArgs args, in RayHit hit)
    {
        if (hit.Collider.Above<IDamagable>() is { } target && GetDamageArgs(args.Direction, new(hit)) is { } damage)
            target.TakeDamage(damage);
    }

    /// <summary>A barrel that sticks through a wall shoots into the wall.</summary>
    bool IsBlocked(out RayHit wall)
    {
        wall = default;
        if (currentController is not { } owner)
            return false;
        Vector2 shoulder = owner.ikController.armsIKRoot.Position, way = shootPoint.Position - shoulder;
        return Physics.Ray(shoulder, Geometry.Unit(way), way.Length(), Walls, out wall);
    }

    bool FindFirst(in RaycastArgs args, out RayHit hit)
    {
        if (!IsBlocked(out hit))
            return Physics.Ray(shootPoint.Position, args.Direction, args.Distance, raycastMask, out hit);
        hit = hit with { Distance = 0 };
        return true;
    }

    int FindAll(in RaycastArgs args)
    {
        if (IsBlocked(out RayHit wall))
        {
            raycastHits[0] = wall with { Distance = 0 };
            return 1;
        }
        int count = Physics.RayAll(shootPoint.Position, args.Direction, args.Distance, raycastMask, raycastHits);
        raycastHits.AsSpan(0, count).Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return count;
    }
}
