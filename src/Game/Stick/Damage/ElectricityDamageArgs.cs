namespace Mirevale.Stick.Damage;

public class ElectricityDamageArgs : DamageArgs
{
    /// <summary>In seconds; null doesn't stun.</summary>
    public float? stunTime;

    /// <summary>The lightning at the hit, which the receiver may take along.</summary>
    public SceneObject? particleGO;
}
