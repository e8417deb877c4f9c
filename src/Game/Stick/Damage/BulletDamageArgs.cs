namespace Mirevale.Stick.Damage;

public class BulletDamageArgs : DamageArgs
{
    public Vector2 point;
    public Vector2 normal;
    public Vector2 direction;
    public string? weaponName;
}
