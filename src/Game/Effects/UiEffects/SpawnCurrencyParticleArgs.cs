using Mirevale.Economy.Currencies;

namespace Mirevale.Effects.UiEffects;

public class SpawnCurrencyParticleArgs
{
    public CurrencyType Type;
    public int ParticlesCount;

    /// <summary>In pixels, like the target. Without a target they fly to the currency's counter.</summary>
    public Vector2 SpawnPosition;
    public Vector2? TargetPosition;

    /// <summary>What the counter shows before and after.</summary>
    public int StartTotalAmount;
    public int EndTotalAmount;

    /// <summary>Hears what the counter is to show after each icon that lands.</summary>
    public CurrencyChangedEvent? ChangeEvent;
}
