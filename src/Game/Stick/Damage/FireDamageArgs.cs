namespace Mirevale.Stick.Damage;

public class FireDamageArgs : DamageArgs
{
    public FireDamageArgs(float amount) => damage = amount;
}
