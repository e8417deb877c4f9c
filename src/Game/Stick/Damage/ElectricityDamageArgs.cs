namespace Mirevale.Stick.Damage;

public class ElectricityDamageArgs : DamageArgs
{
    public float? stunTime;   // seconds; null or 0 for no stun

    /// <summary>The lightning effect at the point of impact. The target can attach the effect to itself.</summary>
    public SceneObject? particleGO;
}
