namespace Mirevale.Stick.Damage;

public class ExplosionDamageArgs : DamageArgs
{
    public Vector2 explosionPoint;

    /// <summary>The object that exploded.</summary>
    public SceneObject? detonator;
}
