using Korvo.Ropes;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>Where a shot crosses a rope: between this node and the next.</summary>
readonly record struct RopeHit(VerletRope Rope, int Node, HitInfo Hit)
{
    /// <summary>The shot that wears it through cuts it.</summary>
    public bool Strike(DamageArgs? damage)
    {
        if (damage != null)
            Rope.TakeDamage(damage);
        if (Rope.Health > 0)
            return false;
        RopeCutter.Cut(Rope, Node);
        return true;
    }
}
