using Mirevale.Economy;
using Mirevale.Effects.Bursts;

namespace Mirevale.DevTools;

static class EffectCommands
{
    [Command("effects.spawn")]
    static void SummonEffect(string kind, float x, float y)
    {
        EffectsManager effects = EffectsManager.instance;
        Vector2 position = new(x, y);
        switch (kind)
        {
            case "Blood": effects.SummonParticle<BloodParticle>(position, 90); break;
            case "Dust": effects.SummonParticle<DustParticle>(position, 90); break;
            case "BulletImpact": effects.SummonParticle<BulletImpactParticle>(position, 90); break;
            case "Explosion": effects.SummonParticle<ExplosionParticle>(position, 90); break;
            case "Glass": Pool.Get<Effect>("Prefabs/Pool/Particle_Glass").SetPositionAndDirection(position, Vector2.UnitY); break;
            case "Decal": FX.CreateDecal(position, 1); break;
            case "GoldenDecal": FX.CreateDecal(position, 1, "Decal_Blood_Golden_0"); break;
            default: FX.Particle(kind, position, 90); break;
        }
    }

    /// <summary>Adds an amount, which can be negative, to the player's balance of a currency. Positive amounts fly to the currency's counter on the screen.</summary>
    [Command("currency.add")]
    static void AddCurrency(CurrencyType type, int amount) => EconomyManager.Inst.Add(new(type, amount), new() { SpawnParticles = amount > 0 });
}
