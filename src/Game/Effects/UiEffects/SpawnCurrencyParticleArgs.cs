using Mirevale.Economy.Currencies;

namespace Mirevale.Effects.UiEffects;

public class SpawnCurrencyParticleArgs
{
    public CurrencyType Type;
    public int ParticlesCount;

    /// <summary>In pixels. Without a target position, the icons fly to the currency's counter.</summary>
    public Vector2 SpawnPosition;
    public Vector2? TargetPosition;

    /// <summary>What the counter shows before the icons arrive. Afterwards, it shows <see cref="EndTotalAmount"/>.</summary>
    public int StartTotalAmount;
    public int EndTotalAmount;

    /// <summary>Called with the amount the counter should show, each time an icon lands.</summary>
    public CurrencyChangedEvent? ChangeEvent;
}
