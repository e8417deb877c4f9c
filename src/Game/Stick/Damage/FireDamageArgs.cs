namespace Mirevale.Stick.Damage;

public class FireDamageArgs : DamageArgs
{
    public FireDamageArgs(float _damage) => damage = _damage;
}
