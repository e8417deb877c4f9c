using Korvo.Audio;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Effects.UiEffects;

/// <summary>Makes newly earned currency fly to its counter.</summary>
public class UIEffects : Component
{
    public static UIEffects inst;

    readonly AudioInfoSO _currencySpawnAudioInfo = AudioInfoSO.Get("CurrencyStart");
    readonly AudioInfoSO _cashCountingAudioInfo = AudioInfoSO.Get("CurrencyTick");
    readonly Template _particleSystemTemplate = Assets.Get<Template>(CurrencyFlyAnimation.TemplatePath)!;

    /// <summary>The amount of each currency that's still on its way to the counter, and not yet included in the number shown there.</summary>
    readonly Dictionary<CurrencyType, int> _pendingGains = [];
    SceneObject _particleSystemsRoot;

    public void Init()
    {
        inst = this;
        _particleSystemsRoot = Object.Add(new SceneObject("CurrencyFlies") { new Canvas { Order = CanvasOrder.FlyingCurrency } });
        this.Observe(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChangedEvent);
    }

    /// <summary>Returns the player's balance without what's still on its way to the counter, or 0 if they have already spent some of that.</summary>
    public int GetArrivedAmount(CurrencyType type) => Math.Max(0, EconomyManager.Inst.Get(type).Amount - _pendingGains.GetValueOrDefault(type));

    public void SpawnCurrencyParticle(SpawnCurrencyParticleArgs args)
    {
        var system = _particleSystemTemplate.Create<UIParticleSystem>(_particleSystemsRoot);
        this.WaitRealtime(() => system.Object.Destroy(), CurrencyFlyAnimation.MaxFlightTime);
        Run(new CurrencyFlyAnimation(args, system, _cashCountingAudioInfo).Animate());
        AudioManager.Instance.Play2D(_currencySpawnAudioInfo);
    }

    void OnCurrencyChangedEvent(Currency prev, Currency next, CurrencyChangedArgs args)
    {
        if (!args.SpawnParticles)
            return;
        if (next.Amount <= prev.Amount)
        {
            EconomyManager.Inst.InvokeOnCurerncyChanged(prev, next, new());
            return;
        }
        SpawnCurrencyParticle(new()
        {
            Type = next.Type,
            ParticlesCount = GetParticleCount(next.Type, (float)next.Amount - prev.Amount),
            SpawnPosition = args.ParticlesSpawnPosition == default ? App.Size / 2 : args.ParticlesSpawnPosition,
            StartTotalAmount = prev.Amount,
            EndTotalAmount = next.Amount,
            ChangeEvent = TrackGain(prev, next),
        });
    }

    /// <summary>Returns the callback for landing icons. It keeps the counter correct even if several gains overlap or the player spends something before the last icon lands.</summary>
    CurrencyChangedEvent TrackGain(Currency start, Currency end)
    {
        int pendingAmount = end.Amount - start.Amount;
        _pendingGains[end.Type] = _pendingGains.GetValueOrDefault(end.Type) + pendingAmount;
        return (_, arrived, _) =>
        {
            int remainingAmount = end.Amount - arrived.Amount;
            _pendingGains[end.Type] += remainingAmount - pendingAmount;
            pendingAmount = remainingAmount;
            EconomyManager.Inst.InvokeOnCurerncyChanged(start, new(end.Type, GetArrivedAmount(end.Type)), new());
        };
    }

    static int GetParticleCount(CurrencyType type, float gain)
    {
        int count = (int)Math.Clamp(MathF.Pow(gain, 0.33f), 1, 50);
        return type == CurrencyType.Money ? (int)(count * 1.3f) + 3 : count;
    }
}
