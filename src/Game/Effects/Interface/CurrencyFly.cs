using Korvo.Audio;
using Mirevale.Data.Content;
using Mirevale.Economy.Currencies;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Effects.Interface;

/// <summary>Icons of a gain, that spring up where it was earned and then stream into its counter.</summary>
sealed class CurrencyFly(SpawnCurrencyParticleArgs args, UIParticleSystem system, AudioInfoSO tick)
{
    public const string TemplatePath = "Prefabs/UI/CurrencyFly";

    /// <summary>In real seconds; what hasn't landed by then is given up.</summary>
    public const float LongestFlight = 6;

    const float Drift = 0.75f, PitchBonus = 0.03f;

    readonly AudioPlayArgs _tickArgs = new() { PitchFactor = 0.8f };
    CurrencyText? _counter = FindCounter(args.Type);
    int _reported = args.StartTotalAmount;
    float _speedUp;
    int _startParticlesCount;
    long _lastTickFrame;

    /// <summary>Pixels to a unit of the interface.</summary>
    float Scale => system.Root.Object.WorldScale.X;

    Vector2 Target => args.TargetPosition ?? _counter?.Object.Position ?? App.Size;

    public IEnumerator<After> Steps()
    {
        SpawnIcons();
        yield return After.RealSeconds(Drift);
        _startParticlesCount = system.Particles.Count;
        while (system.Exists() && system.Particles.Count > 0)
        {
            FollowCounter();
            Steer();
            yield return After.FrameEnd;
        }
        Report(args.EndTotalAmount);
    }

    void SpawnIcons()
    {
        Sprite icon = ContentManager.Inst.GetCurrencyInfo(args.Type)!.Icon;
        system.Root.Object.Position = args.SpawnPosition;
        system.SetTextureReferenceSprite(icon);
        for (int i = 0; i < args.ParticlesCount; i++)
            system.SpawnParticle(new(icon)).Velocity *= Scale;
    }

    /// <summary>A flight may outlast its screen. The next screen's counter then goes on where the last one stood.</summary>
    void FollowCounter()
    {
        if (_counter.Exists() && IsSeen(_counter))
            return;
        _counter = FindCounter(args.Type);
        if (_counter != null)
            args.ChangeEvent?.Invoke(new(args.Type, _reported), new(args.Type, _reported), new());
    }

    /// <summary>The oldest are the fastest. None flies past its target: it would shoot to and fro there.</summary>
    void Steer()
    {
        _speedUp += 2 * Clock.Delta;
        float scale = Scale;
        int count = system.Particles.Count;
        for (int i = 0; i < count; i++)
        {
            UIParticle icon = system.Particles[i];
            Vector2 way = Target - icon.Position;
            float weight = 0.3f + 0.7f * MathF.Pow(1 - (float)i / count, 3);
            icon.Velocity = Geometry.Normalize(way) * Math.Min(scale * 3000 * (1 + _speedUp) * weight, way.Length() / Clock.RealDelta);
            if (way.Length() < scale * 100)
                Land(icon, count);
        }
    }

    void Land(UIParticle icon, int count)
    {
        icon.Kill();
        double share = Math.Clamp(1 - (double)count / _startParticlesCount, 0, 1);
        Report((int)(args.StartTotalAmount + ((double)args.EndTotalAmount - args.StartTotalAmount) * share));
        if (args.Type == CurrencyType.Money && (count > _startParticlesCount - 4 || MRandom.GetBool()))
            Tick();
        EffectsManager.VibrateShort();
    }

    /// <summary>Once a frame at most: the ticks of all icons that land together would be as loud as a blast.</summary>
    void Tick()
    {
        if (_lastTickFrame == Clock.Frame)
            return;
        _lastTickFrame = Clock.Frame;
        AudioManager.Instance.Play(tick, _tickArgs);
        _tickArgs.PitchFactor = Math.Clamp(_tickArgs.PitchFactor + PitchBonus, 0.5f, 1.3f);
    }

    void Report(int amount) => args.ChangeEvent?.Invoke(new(args.Type, args.StartTotalAmount), new(args.Type, _reported = amount), new());

    static CurrencyText? FindCounter(CurrencyType type) => Scenes.All<CurrencyText>().FindLast(counter => counter.CurrencyType == type && IsSeen(counter));   // those of screens come last, and lie in front

    /// <summary>Not while its screen closes.</summary>
    static bool IsSeen(CurrencyText counter) => counter.Object.ActiveInScene && counter.GetInParents<UIContainer>() is not { IsOpen: false };

    [Template(TemplatePath)]
    static SceneObject Template()
    {
        var image = new Image { CatchesPointer = false };
        UiRect root = UiRect.At(Anchor.BottomLeft, default);
        return new("CurrencyFly")
        {
            root, image, new UIParticleSystem
            {
                Root = root, Graphic = image, WorldSpace = true, SpawnEnabled = false, SpawnShapeType = ParticleSpawnShapeType.Circle,
                SpawnShapeCircle = new() { OuterRadius = 60 },
                StartLifetime = new(7, 7), StartVelocity = new(40, 220), StartAngularVelocity = new(-60, 60), ParticleSizeUniform = new(36, 52),
                SizeOverLifetime = new(new(0, 0), new(0.015f, 1.2f), new(0.03f, 1)),
            },
        };
    }
}
