using Korvo.Audio;
using Mirevale.Data.Content;
using Mirevale.Economy.Currencies;
using Mirevale.Effects.UiParticles;

namespace Mirevale.Effects.UiEffects;

/// <summary>Makes currency icons pop up where the player earned them and fly to the currency's counter.</summary>
sealed class CurrencyFlyAnimation(SpawnCurrencyParticleArgs args, UIParticleSystem system, AudioInfoSO tickSound)
{
    public const string TemplatePath = "Prefabs/UI/CurrencyFly";
    public const float MaxFlightTime = 6;   // seconds (real time) before any remaining icons are removed

    const float DriftTime = 0.75f,   // seconds (real time) before the icons head for the counter
        PitchStep = 0.03f;

    readonly AudioPlayArgs _tickArgs = new() { PitchFactor = 0.8f };
    CurrencyText? _counter = FindCounter(args.Type);
    int _reportedAmount = args.StartTotalAmount;
    float _speedUp;   // rises steadily, so the icons fly faster and faster
    int _startParticlesCount;
    long _lastTickFrame;
    float Scale => system.Root.Object.WorldScale.X;   // pixels per UI unit

    Vector2 Target => args.TargetPosition ?? _counter?.Object.Position ?? App.Size;

    public IEnumerator<After> Animate()
    {
        SpawnIcons();
        yield return After.RealSeconds(DriftTime);
        _startParticlesCount = system.Particles.Count;
        while (system.Exists() && system.Particles.Count > 0)
        {
            FollowCounter();
            SteerIcons();
            yield return After.FrameEnd;
        }
        ReportAmount(args.EndTotalAmount);
    }

    void SpawnIcons()
    {
        Sprite icon = ContentManager.Inst.GetCurrencyInfo(args.Type)!.Icon;
        system.Root.Object.Position = args.SpawnPosition;
        system.SetTextureReferenceSprite(icon);
        for (int i = 0; i < args.ParticlesCount; i++)
            system.SpawnParticle(new(icon)).Velocity *= Scale;
    }

    /// <summary>Switches to another counter if the current one's screen has closed. The new counter continues from the same amount.</summary>
    void FollowCounter()
    {
        if (_counter.Exists() && IsVisible(_counter))
            return;
        _counter = FindCounter(args.Type);
        if (_counter != null)
            args.ChangeEvent?.Invoke(new(args.Type, _reportedAmount), new(args.Type, _reportedAmount), new());
    }

    /// <summary>Moves the icons towards the counter, the oldest ones fastest. Limits their speed so they don't overshoot and bounce back and forth.</summary>
    void SteerIcons()
    {
        _speedUp += 2 * Clock.Delta;
        float scale = Scale;
        int count = system.Particles.Count;
        for (int i = 0; i < count; i++)
        {
            UIParticle icon = system.Particles[i];
            Vector2 offset = Target - icon.Position;
            float weight = 0.3f + 0.7f * MathF.Pow(1 - (float)i / count, 3);
            icon.Velocity = Geometry.Normalize(offset) * Math.Min(scale * 3000 * (1 + _speedUp) * weight, offset.Length() / Clock.RealDelta);
            if (offset.Length() < scale * 100)
                Land(icon, count);
        }
    }

    void Land(UIParticle icon, int count)
    {
        icon.Kill();
        double progress = Math.Clamp(1 - (double)count / _startParticlesCount, 0, 1);
        ReportAmount((int)(args.StartTotalAmount + ((double)args.EndTotalAmount - args.StartTotalAmount) * progress));
        if (args.Type == CurrencyType.Money && (count > _startParticlesCount - 4 || MRandom.GetBool()))
            PlayTick();
        EffectsManager.VibrateShort();
    }

    /// <summary>Plays at most one tick per frame, because several icons often land together, which would be too loud.</summary>
    void PlayTick()
    {
        if (_lastTickFrame == Clock.Frame)
            return;
        _lastTickFrame = Clock.Frame;
        AudioManager.Instance.Play(tickSound, _tickArgs);
        _tickArgs.PitchFactor = Math.Clamp(_tickArgs.PitchFactor + PitchStep, 0.5f, 1.3f);
    }

    void ReportAmount(int amount) => args.ChangeEvent?.Invoke(new(args.Type, args.StartTotalAmount), new(args.Type, _reportedAmount = amount), new());

    static CurrencyText? FindCounter(CurrencyType type) => Scenes.All<CurrencyText>().FindLast(counter => counter.CurrencyType == type && IsVisible(counter));   // the last counter is the frontmost, because screens come after the rest of the UI

    /// <summary>Returns whether the counter is active and its screen isn't closing.</summary>
    static bool IsVisible(CurrencyText counter) => counter.Object.ActiveInScene && counter.GetInParents<UIContainer>() is not { IsOpen: false };

    [Template(TemplatePath)]
    static SceneObject BuildParticleSystem()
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
