using Korvo.Audio;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Effects.Interface;

/// <summary>Lets what the player gains fly to the counter that shows it.</summary>
public class UIEffects : Component
{
    public static UIEffects inst;

    readonly AudioInfoSO _currencySpawnAudioInfo = AudioInfoSO.Named("CurrencyStart");
    readonly AudioInfoSO _cashCountingAudioInfo = AudioInfoSO.Named("CurrencyTick");
    readonly Template _particleSystemTemplate = Assets.Get<Template>(CurrencyFly.TemplatePath)!;

    /// <summary>What of all gains is still on its way: counters show the balance without it.</summary>
    readonly Dictionary<CurrencyType, int> _flying = [];
    SceneObject _particleSystemsRoot;

    public void Init()
    {
        inst = this;
        _particleSystemsRoot = Object.Add(new SceneObject("CurrencyFlies") { new Canvas { Order = CanvasOrder.CurrencyFlies } });
        this.Follow(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChangedEvent);
    }

    public void SpawnCurrencyParticle(SpawnCurrencyParticleArgs args)
    {
        var system = _particleSystemTemplate.Create<UIParticleSystem>(_particleSystemsRoot);
        this.WaitRealtime(() => system.Object.Destroy(), CurrencyFly.LongestFlight);
        Run(new CurrencyFly(args, system, _cashCountingAudioInfo).Steps());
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
            ParticlesCount = CountFor(next.Type, (float)next.Amount - prev.Amount),
            SpawnPosition = args.ParticlesSpawnPosition == default ? App.Size / 2 : args.ParticlesSpawnPosition,
            StartTotalAmount = prev.Amount,
            EndTotalAmount = next.Amount,
            ChangeEvent = CountUp(prev, next),
        });
    }

    /// <summary>Several gains may fly at once, and the player may spend meanwhile.</summary>
    CurrencyChangedEvent CountUp(Currency start, Currency end)
    {
        int flying = end.Amount - start.Amount;
        _flying[end.Type] = _flying.GetValueOrDefault(end.Type) + flying;
        return (_, arrived, _) =>
        {
            int left = end.Amount - arrived.Amount;
            _flying[end.Type] += left - flying;
            flying = left;
            int shown = EconomyManager.Inst.Get(end.Type).Amount - _flying[end.Type];
            EconomyManager.Inst.InvokeOnCurerncyChanged(start, new(end.Type, shown), new());
        };
    }

    static int CountFor(CurrencyType type, float gain)
    {
        int count = (int)Math.Clamp(MathF.Pow(gain, 0.33f), 1, 50);
        return type == CurrencyType.Money ? (int)(count * 1.3f) + 3 : count;
    }
}
