namespace Mirevale.Equipment.Weapons.Trails;

public class BulletTrail_Arrow_Poisoned : BulletTrail_Arrow
{
    /// <summary>In real seconds.</summary>
    public float PoisoningDuration;

    protected override void OnCollided(Collider collider)
    {
        base.OnCollided(collider);
        collider.GetInParents<SController>()?.SetPoisoning(PoisoningDuration);
    }
}
