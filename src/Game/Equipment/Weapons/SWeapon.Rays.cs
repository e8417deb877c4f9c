using Mirevale.Gameplay.Damage;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Equipment.Weapons;

/// <summary>Whom a shot strikes on its way.</summary>
public partial class SWeapon
{
    /// <summary>In metres: who begins in the wall wouldn't notice it.</summary>
    const float RoomBeforeWall = 0.2f;

    readonly ShotPath _path = new();

    /// <summary>Whom the shot has struck, the one who is being hit included.</summary>
    protected readonly List<SPController> stickmanList = [];

    /// <summary>The last thing that the shot met; null for a rope, and if it met nothing.</summary>
    protected RayHit? LastHit { get; private set; }

    /// <summary>Where shots begin: before the wall that the barrel sticks through, if it does.</summary>
    protected Vector2 Muzzle =>
        Physics.Ray(Chest, shootPoint.Position - Chest, Vector2.Distance(Chest, shootPoint.Position), Walls, out RayHit wall) ? wall.Point + wall.Normal * RoomBeforeWall : shootPoint.Position;

    /// <summary>Of whoever holds it.</summary>
    Vector2 Chest => currentController?.GetLimb("spine2").GetTransform().Position ?? shootPoint.Position;

    static LayerSet Walls => Layers.Set("ground");

    /// <summary>Strikes the first thing in the way.</summary>
    protected bool Raycast(in RaycastArgs args, out Vector2 point, out Vector2 normal)
    {
        LookAhead(args);
        (point, normal) = (default, default);
        if (_path.Ropes is [var rope, ..] && (_path.Hits.IsEmpty || rope.Distance < _path.Hits[0].Distance))
        {
            (point, normal) = (rope.Point, rope.Normal);
            Strike(args, rope);
            return true;
        }
        if (_path.Hits.IsEmpty)
            return false;
        RayHit hit = _path.Hits[0];
        (point, normal, LastHit) = (hit.Point, hit.Normal, hit);
        Hurt(args, hit);
        ApplyTargetForce(args.Direction, hit);
        return true;
    }

    /// <summary>Goes through so many figures and strikes each of them once. Gives the number of things in its way.</summary>
    protected int RaycastAll(in RaycastArgs args, int maxStickmanCount)
    {
        LookAhead(args);
        float end = float.PositiveInfinity;
        foreach (RayHit hit in _path.Hits)
        {
            if (!hit.Collider.Exists())
                continue;   // gone with what burst before it
            LastHit = hit;
            ApplyTargetForce(args.Direction, hit);
            if (!args.OnHit!(hit) || stickmanList.Count >= maxStickmanCount)
            {
                end = hit.Distance;
                break;
            }
            if (ShotPath.IsNew(hit, stickmanList))
                Hurt(args, hit);
        }
        foreach (RopeHit rope in _path.Ropes)
            if (rope.Distance <= end)
                Strike(args, rope);
        return _path.Hits.Length + _path.Ropes.Length;
    }

    void LookAhead(in RaycastArgs args)
    {
        stickmanList.Clear();
        LastHit = null;
        _path.Find(Chest, shootPoint.Position, args.Direction, args.Distance, raycastMask);
    }

    void Strike(in RaycastArgs args, in RopeHit rope) => rope.Strike(GetDamageArgs(args.Direction, new(rope.Point, default, rope.Distance)));

    /// <summary>Who is hurt may stand above the collider that was hit.</summary>
    void Hurt(in RaycastArgs args, in RayHit hit)
    {
        if (hit.Collider.Above<IDamagable>() is { } target && GetDamageArgs(args.Direction, new(hit)) is { } damage)
            target.TakeDamage(damage);
    }
}
