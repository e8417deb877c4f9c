using Korvo.Ropes;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>Where a shot hits a rope. The point is between `Node` and the next node.</summary>
readonly record struct RopeHit(VerletRope Rope, int Node, HitInfo Hit)
{
    /// <summary>Damages the rope, cuts it if it has no health left, and returns whether it was cut.</summary>
    public bool ApplyDamage(DamageArgs? damage)
    {
        if (damage != null)
            Rope.TakeDamage(damage);
        if (Rope.Health > 0)
            return false;
        RopeCutter.Cut(Rope, Node);
        return true;
    }
}
