namespace Mirevale.Stick.Damage;

public class ExplosionDamageArgs : DamageArgs
{
    public Vector2 explosionPoint;

    /// <summary>The exploding object.</summary>
    public SceneObject? detonator;
}
