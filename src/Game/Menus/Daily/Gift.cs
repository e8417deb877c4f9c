using Korvo.Audio;
using Mirevale.Effects.UiParticles;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Menus.Daily;

/// <summary>A gift box in front of rotating sunrays. When the lid flies off, the reward floats above the box.</summary>
public class Gift : Component
{
    const float ShakeTime = 0.19f,   // seconds; matches the opening sound
        LidFlightTime = 0.6f, FloatPeriod = 1.6f;   // seconds
    const float SunTurnSpeed = 8;   // degrees per second
    const float ConfettiTime = 0.8f;   // seconds of confetti after the initial burst
    const int InitialConfettiCount = 8;
    const float FloatHeight = 6, LidArcHeight = 170, LidRotation = -382;

    static readonly Vector2 StageSize = new(312, 424), BoxSize = 1.45f * new Vector2(124, 136), ClosedLidPosition = new(0, 146), OpenLidPosition = new(120, 62), RewardPosition = new(0, 262);

    public Image Sun, Light;
    public SceneObject Stage;   // everything but the sun; hidden on days without a gift
    public SceneObject Box;
    public UiRect Lid, Reward;
    public List<UIParticleSystem> ClaimParticles;
    public AudioInfoSO OpenAudio;

    public void Open()
    {
        if (!Stage.Active)
            return;
        AudioManager.Instance.Play2D(OpenAudio);
        Box.ShakeAngle(6, ShakeTime);
        Lid.Object.ShakeAngle(10, ShakeTime);
        Box.PunchScale(new(0.1f, -0.14f), 0.35f).Delay(ShakeTime);
        Tween.Value(this, 0, 1, LidFlightTime, MoveLid).With(Ease.Linear).Delay(ShakeTime);
        Reward.Object.TweenScale(Vector2.One, 0.45f).With(Ease.OutBack).Delay(ShakeTime + 0.05f);
        Light.TweenAlpha(1, 0.3f).Delay(ShakeTime);
    }

    /// <summary>Makes the reward shrink away and sprays confetti from the box.</summary>
    public void PlayClaimAnimation()
    {
        Tween.Complete(Reward.Object);
        Reward.Object.TweenScale(Vector2.Zero, 0.35f).With(Ease.InBack);
        Light.TweenAlpha(0, 0.5f);
        foreach (UIParticleSystem emitter in ClaimParticles)
        {
            emitter.DestroyAllParticles();
            emitter.Spawn(InitialConfettiCount);
            emitter.EnableSpawnForDuration(ConfettiTime);
        }
    }

    /// <summary>Closes the box again for the next gift.</summary>
    public void Close()
    {
        Tween.Stop(this);
        MoveLid(0);
        Reward.Object.Scale = Vector2.Zero;
        Light.Color = Color.White.Faded(0);
        foreach (SceneObject part in (ReadOnlySpan<SceneObject>)[Box, Lid.Object])
            part.PunchScale(new(0.08f, -0.1f), 0.4f);
    }

    protected override void OnCreated() => Sun.Values = new();

    protected override void OnFrame()
    {
        Sun.Values!.Set("_Turn", (float)(Clock.RealNow * SunTurnSpeed % 360 * Math.PI / 180));
        Reward.Shift = RewardPosition + new Vector2(0, FloatHeight * (float)Math.Sin(Math.Tau * Clock.RealNow / FloatPeriod));
    }

    /// <summary>Moves the lid along a high arc, from the box (0) to the ground behind it (1).</summary>
    void MoveLid(float progress)
    {
        Lid.Shift = Vector2.Lerp(ClosedLidPosition, OpenLidPosition, progress) + new Vector2(0, LidArcHeight * 4 * progress * (1 - progress));
        Lid.Object.LocalAngle = LidRotation * progress;
        Lid.Object.Scale = new(float.Lerp(1, 0.45f, progress));
        Lid.Object.SiblingIndex = progress < 0.2f ? int.MaxValue : 0;
    }

    internal static Gift Build(SceneObject reward)
    {
        Image CreateImage(string name) => new() { Sprite = Assets.Get<Sprite>("Menus/gift#" + name), CatchesPointer = false };
        var gift = new Gift
        {
            Sun = UiKit.CoverImage(), Light = CreateImage("light"), OpenAudio = AudioInfoSO.Get("PresentLid"),
            ClaimParticles = ConfettiEmitters.Build(speed: 700),
            Lid = UiRect.At(Anchor.Bottom, BoxSize, ClosedLidPosition), Reward = UiRect.At(Anchor.Bottom, new(170), RewardPosition),
        };
        (gift.Sun.Shader, gift.Sun.Color) = (Assets.Get<Shader>("UI/Sun"), Color.Parse("#E2602B"));
        gift.Lid.Pivot = new(0.5f, 0.74f);
        gift.Reward.Pivot = Anchor.Center;
        foreach (UIParticleSystem emitter in gift.ClaimParticles)
            (emitter.SpawnShapeType, emitter.SpawnShapeCone) = (ParticleSpawnShapeType.Cone, new() { StartRadius = 30, EndRadius = 160, Length = 200 });
        _ = new SceneObject("gift")
        {
            gift, gift.Sun.Object,
            (gift.Stage = new("stage")
            {
                UiRect.At(Anchor.Bottom, StageSize),
                new SceneObject("light") { UiRect.At(Anchor.Bottom, new(250, 290), new(0, 108)), gift.Light },
                new SceneObject("prize") { gift.Reward, reward },
                (gift.Box = new("box") { UiRect.At(Anchor.Bottom, BoxSize, new(0, 12)), CreateImage("box") }),
                new SceneObject("lid") { gift.Lid, CreateImage("lid") },
                new SceneObject("claim particles") { UiRect.At(Anchor.Bottom, default, new(0, 110)) }.With([.. gift.ClaimParticles]),
            }),
        };
        return gift;
    }
}
