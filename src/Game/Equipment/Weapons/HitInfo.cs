namespace Mirevale.Equipment.Weapons;

/// <summary>Where a shot strikes. Ropes have no normal.</summary>
public readonly record struct HitInfo(Vector2 Point, Vector2 Normal, float Distance)
{
    public HitInfo(in RayHit hit) : this(hit.Point, hit.Normal, hit.Distance)
    {
    }
}
