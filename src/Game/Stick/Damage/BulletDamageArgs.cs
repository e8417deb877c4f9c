namespace Mirevale.Stick.Damage;

public class BulletDamageArgs : DamageArgs
{
    public Vector2 point;
    public Vector2 normal;

    /// <summary>Of the shot.</summary>
    public Vector2 direction;

    public string? weaponName;
}
