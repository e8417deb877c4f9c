using Mirevale.Economy;
using Mirevale.Effects.Bursts;

namespace Mirevale.DevTools;

/// <summary>Lets scripts and developers look at effects.</summary>
static class EffectCommands
{
    [Command("effect")]
    static void Summon(string kind, float x, float y)
    {
        EffectsManager effects = EffectsManager.instance;
        Vector2 at = new(x, y);
        switch (kind)
        {
            case "Blood": effects.SummonParticle<BloodParticle>(at, 90); break;
            case "Dust": effects.SummonParticle<DustParticle>(at, 90); break;
            case "BulletImpact": effects.SummonParticle<BulletImpactParticle>(at, 90); break;
            case "Explosion": effects.SummonParticle<ExplosionParticle>(at, 90); break;
            case "Glass": Pool.Get<Effect>("Prefabs/Pool/Particle_Glass").SetPositionAndDirection(at, Vector2.UnitY); break;
            case "Decal": FX.CreateDecal(at, 1); break;
            case "GoldenDecal": FX.CreateDecal(at, 1, "Decal_Blood_Golden_0"); break;
            default: FX.Particle(kind, at, 90); break;
        }
    }

    /// <summary>What is gained flies to its counter.</summary>
    [Command("currency.add")]
    static void AddCurrency(CurrencyType type, int amount) => EconomyManager.Inst.Add(new(type, amount), new() { SpawnParticles = amount > 0 });
}
