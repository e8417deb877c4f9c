namespace Mirevale.Equipment.Weapons.RayCasters;

/// <summary>Shoots for a thing that no hand holds.</summary>
public abstract class WeaponRaycasterBase : Component
{
    public virtual void Shoot(in WeaponRaycastArgs args) => RaycastAll(args);

    /// <summary>Strikes what lies in the way. Gives all of it, nearest first, until the next shot.</summary>
    public abstract ReadOnlySpan<RayHit> RaycastAll(in WeaponRaycastArgs args);
}
