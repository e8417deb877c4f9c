using Mirevale.Economy.Currencies;

namespace Mirevale.Effects.UiEffects;

public class SpawnCurrencyParticleArgs
{
    public CurrencyType Type;
    public int ParticlesCount;

    /// <summary>In pixels. If there is no target position, the icons fly to the currency's counter.</summary>
    public Vector2 SpawnPosition;
    public Vector2? TargetPosition;

    /// <summary>The amount shown until the first icon lands. After the last one, the counter shows <see cref="EndTotalAmount"/>.</summary>
    public int StartTotalAmount;
    public int EndTotalAmount;

    /// <summary>Called whenever an icon lands, with the amount the counter should show.</summary>
    public CurrencyChangedEvent? ChangeEvent;
}
