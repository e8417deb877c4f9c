namespace Mirevale.Equipment.Weapons;

/// <summary>Where a shot hits something. The normal is zero for ropes.</summary>
public readonly record struct HitInfo(Vector2 Point, Vector2 Normal, float Distance)
{
    public HitInfo(in RayHit hit) : this(hit.Point, hit.Normal, hit.Distance)
    {
    }
}
