using Mirevale.Economy.Currencies;

namespace Mirevale.Effects.UiEffects;

public class SpawnCurrencyParticleArgs
{
    public CurrencyType Type;
    public int ParticlesCount;

    public Vector2 SpawnPosition;   // pixels
    public Vector2? TargetPosition;   // pixels; null for the currency's counter

    /// <summary>The amount the counter shows until the first icon lands. When the last icon lands, the counter reaches <see cref="EndTotalAmount"/>.</summary>
    public int StartTotalAmount;
    public int EndTotalAmount;

    /// <summary>Called whenever an icon lands, with the amount the counter should show.</summary>
    public CurrencyChangedEvent? ChangeEvent;
}
