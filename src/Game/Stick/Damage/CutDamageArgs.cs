namespace Mirevale.Stick.Damage;

public class CutDamageArgs : DamageArgs
{
    /// <summary>Between the blade and what it cuts.</summary>
    public Contact? c;
}
