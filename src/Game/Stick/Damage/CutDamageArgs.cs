namespace Mirevale.Stick.Damage;

public class CutDamageArgs : DamageArgs
{
    /// <summary>The contact between the blade and its target.</summary>
    public Contact? c;
}
