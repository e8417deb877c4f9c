namespace Mirevale.Equipment.Weapons.Trails;

public class BulletTrail_Arrow_Poisoned : BulletTrail_Arrow
{
    public float PoisoningDuration;   // seconds (real time)

    protected override void OnCollided(Collider collider)
    {
        base.OnCollided(collider);
        collider.GetInParents<SController>()?.SetPoisoning(PoisoningDuration);
    }
}
