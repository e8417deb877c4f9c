using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>Whom a shot strikes on its way.</summary>
public partial class SWeapon
{
    /// <summary>In metres: who begins in the wall wouldn't notice it.</summary>
    const float MuzzleWallClearance = 0.2f;

    readonly ShotPath _path = new();

    protected int HitFigureCount => _path.HitFigures.Count;

    /// <summary>The last thing that the shot met; null for a rope, and if it met nothing.</summary>
    protected RayHit? LastHit { get; private set; }

    /// <summary>Where shots begin: before the wall that the barrel sticks through, if it does.</summary>
    public Vector2 Muzzle => IsBarrelInWall(out RayHit wall) ? wall.Point + wall.Normal * MuzzleWallClearance : shootPoint.Position;

    /// <summary>To the side, in metres: so far the barrel is from there, unless that is a floor or a ceiling.</summary>
    public float WallOverlap => IsBarrelInWall(out RayHit wall) && MathF.Abs(wall.Normal.X) > MathF.Abs(wall.Normal.Y) ? Muzzle.X - shootPoint.Position.X : 0;

    /// <summary>Of whoever holds it.</summary>
    Vector2 Chest => currentController?.GetLimb("spine2").GetTransform().Position ?? shootPoint.Position;

    protected static LayerSet WallLayers => Layers.Set("ground");

    bool IsBarrelInWall(out RayHit wall) => Physics.Raycast(Chest, shootPoint.Position - Chest, Vector2.Distance(Chest, shootPoint.Position), WallLayers, out wall);

    /// <summary>Strikes the first thing in the way. False if there is none within its range, where the shot ends then.</summary>
    protected bool Raycast(Vector2 direction, out Vector2 end)
    {
        FindTargets(direction);
        end = shootPoint.Position + direction * shotDistance;
        if (_path.Ropes is [var rope, ..] && (_path.Hits.IsEmpty || rope.Hit.Distance < _path.Hits[0].Distance))
        {
            end = rope.Hit.Point;
            Strike(direction, rope);
            return true;
        }
        if (_path.Hits.IsEmpty)
            return false;
        RayHit hit = _path.Hits[0];
        (end, LastHit) = (hit.Point, hit);
        ApplyDamage(direction, hit);
        ApplyTargetForce(direction, hit);
        return true;
    }

    /// <summary>Strikes each figure in the way once, and ends at the first thing behind so many of them, or on one of these layers.</summary>
    protected void RaycastAll(Vector2 direction, int maxStickmanCount, LayerSet impenetrable)
    {
        FindTargets(direction);
        float end = float.PositiveInfinity;
        foreach (RayHit hit in _path.Hits)
        {
            if (!hit.Collider.Exists())
                continue;   // gone with what burst before it
            LastHit = hit;
            ApplyTargetForce(direction, hit);
            if (impenetrable.Has(hit.Collider.Object.Layer) || HitFigureCount >= maxStickmanCount)
            {
                end = hit.Distance;
                break;
            }
            if (_path.TryRegisterHit(hit))
                ApplyDamage(direction, hit);
        }
        foreach (RopeHit rope in _path.Ropes)
            if (rope.Hit.Distance <= end)
                Strike(direction, rope);
    }

    /// <summary>Strikes things and ropes on the way of what does with figures as it likes.</summary>
    protected void Pierce(Vector2 from, Vector2 direction, float distance)
    {
        _path.Find(from, from, direction, distance, raycastMask, currentController?.CurrentVehicle);
        foreach (RayHit hit in _path.Hits)
            if (hit.Collider.Exists() && hit.Collider.Get<SPhysicsLimb>() == null)
                ApplyDamage(direction, hit);
        foreach (RopeHit rope in _path.Ropes)
            Strike(direction, rope);
    }

    void FindTargets(Vector2 direction)
    {
        LastHit = null;
        _path.Find(Chest, shootPoint.Position, direction, shotDistance, raycastMask, currentController?.CurrentVehicle);
    }

    /// <summary>Whoever cuts it wants to see what falls.</summary>
    void Strike(Vector2 direction, in RopeHit rope)
    {
        if (rope.Strike(GetDamageArgs(direction, rope.Hit)))
            PutAway();
    }

    /// <summary>Who is hurt may stand above the collider that was hit.</summary>
    void ApplyDamage(Vector2 direction, in RayHit hit)
    {
        if (hit.Collider.GetInParents<IDamagable>() is not { } target || GetDamageArgs(direction, new(hit)) is not { } damage)
            return;
        damage.Shooter = currentController;
        target.TakeDamage(damage);
    }
}
