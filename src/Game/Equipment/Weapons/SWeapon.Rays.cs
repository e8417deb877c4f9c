using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>Finds and damages what shots hit.</summary>
public partial class SWeapon
{
    const float MuzzleWallClearance = 0.2f;   // metres between the wall and the start of the shot, if the barrel is stuck in a wall

    readonly ShotPath _path = new();

    protected int HitFigureCount => _path.HitFigures.Count;

    /// <summary>The last collider the shot hit. Null if it hit a rope or nothing.</summary>
    protected RayHit? LastHit { get; private set; }

    /// <summary>Where shots start: at the muzzle, or in front of the wall the barrel is stuck in.</summary>
    public Vector2 ShotOrigin => IsBarrelInWall(out RayHit wall) ? wall.Point + wall.Normal * MuzzleWallClearance : shootPoint.Position;

    /// <summary>How far to move the figure sideways to free the barrel from a wall, in metres. Ignores floors and ceilings.</summary>
    public float WallOverlap => IsBarrelInWall(out RayHit wall) && MathF.Abs(wall.Normal.X) > MathF.Abs(wall.Normal.Y) ? ShotOrigin.X - shootPoint.Position.X : 0;
    Vector2 ChestPosition => currentController?.GetLimb("spine2").GetTransform().Position ?? shootPoint.Position;

    protected static LayerSet WallLayers => Layers.CreateSet("ground");

    bool IsBarrelInWall(out RayHit wall) => Physics.Raycast(ChestPosition, shootPoint.Position - ChestPosition, Vector2.Distance(ChestPosition, shootPoint.Position), WallLayers, out wall);

    /// <summary>Hits the first thing in the shot's path. Returns false if there is nothing in range.</summary>
    protected bool Raycast(Vector2 direction, out Vector2 end)
    {
        FindTargets(direction);
        end = shootPoint.Position + direction * shotDistance;
        if (_path.Ropes is [var rope, ..] && (_path.Hits.IsEmpty || rope.Hit.Distance < _path.Hits[0].Distance))
        {
            end = rope.Hit.Point;
            HitRope(direction, rope);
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

    /// <summary>Hits everything in the shot's path, each figure only once. Stops after the maximum number of figures or at one of the impenetrable layers.</summary>
    protected void RaycastAll(Vector2 direction, int maxStickmanCount, LayerSet impenetrableLayers)
    {
        FindTargets(direction);
        float end = float.PositiveInfinity;
        foreach (RayHit hit in _path.Hits)
        {
            if (!hit.Collider.Exists())
                continue;   // destroyed by an earlier hit
            LastHit = hit;
            ApplyTargetForce(direction, hit);
            if (impenetrableLayers.Has(hit.Collider.Object.Layer) || HitFigureCount >= maxStickmanCount)
            {
                end = hit.Distance;
                break;
            }
            if (_path.TryRegisterHit(hit))
                ApplyDamage(direction, hit);
        }
        foreach (RopeHit rope in _path.Ropes)
            if (rope.Hit.Distance <= end)
                HitRope(direction, rope);
    }

    /// <summary>Damages the objects and ropes in a shot's path. Leaves out figures, which each weapon handles itself.</summary>
    protected void Pierce(Vector2 start, Vector2 direction, float distance)
    {
        _path.Find(start, start, direction, distance, raycastMask, currentController?.CurrentVehicle);
        foreach (RayHit hit in _path.Hits)
            if (hit.Collider.Exists() && hit.Collider.Get<SPhysicsLimb>() == null)
                ApplyDamage(direction, hit);
        foreach (RopeHit rope in _path.Ropes)
            HitRope(direction, rope);
    }

    void FindTargets(Vector2 direction)
    {
        LastHit = null;
        _path.Find(ChestPosition, shootPoint.Position, direction, shotDistance, raycastMask, currentController?.CurrentVehicle);
    }

    /// <summary>Damages the rope. If this cuts the rope, puts the player's weapon away so they can watch what falls.</summary>
    void HitRope(Vector2 direction, in RopeHit rope)
    {
        if (rope.ApplyDamage(GetDamageArgs(direction, rope.Hit)))
            PutAway();
    }

    /// <summary>Damages the target, which may be a parent of the collider.</summary>
    void ApplyDamage(Vector2 direction, in RayHit hit)
    {
        if (hit.Collider.GetInParents<IDamagable>() is not { } target || GetDamageArgs(direction, new(hit)) is not { } damage)
            return;
        damage.Shooter = currentController;
        target.TakeDamage(damage);
    }
}
