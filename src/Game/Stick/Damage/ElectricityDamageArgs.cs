namespace Mirevale.Stick.Damage;

public class ElectricityDamageArgs : DamageArgs
{
    public float? stunTime;   // seconds, or null for no stun

    /// <summary>The lightning effect at the point of impact. The target can attach the effect to itself.</summary>
    public SceneObject? particleGO;
}
