using Korvo.Audio;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>A rocket that staggers through the air and bursts in a colour of its own.</summary>
public class BulletTrail_Firework : BulletTrail
{
    /// <summary>Turns a game second in which it staggers by the curve's value.</summary>
    const float NoiseRate = 60;

    const float BurstSoundCooldown = 0.05f;   // seconds; all rockets of one shot burst in the same frame

    /// <summary>A game second.</summary>
    public float NoiseFrequency;

    /// <summary>In metres a turn, from the launch at 0 to the end at 1.</summary>
    public Curve NoiseAmountCurve;
    public Gradient[] TrailGradientList = [];
    public AudioInfoSO ExplosionAudioInfo;

    public override void OnPop()
    {
        base.OnPop();
        TrailRenderer.Gradient = MRandom.GetRandom(TrailGradientList);
    }

    /// <summary>From wherever it has staggered to, it finds to the end in time.</summary>
    protected override void Fly(float deltaTime)
    {
        // Each has a line of noise of its own, or those of one shot would fly in step.
        float noise = (Noise.At((float)Clock.Now * NoiseFrequency, Object.Id + 0.5f) - 0.5f) * 2 * NoiseAmountCurve.At(Progress);
        Vector2 offset = Target - Object.Position;
        Object.Angle = Geometry.AngleOf(offset);
        Object.Position += offset * (deltaTime / TimeLeft) + Direction.Perpendicular(clockwise: false) * (noise * deltaTime * NoiseRate);
    }

    protected override void Hit()
    {
        base.Hit();
        AudioManager.Instance.Play(ExplosionAudioInfo, new() { Position = Object.Position, IsSpatial = true, CooldownTime = BurstSoundCooldown });
        FX.Particle("FX/Particles/Rocket", Object.Position, 0, defaultPathPrefix: false)?.Tint(TrailRenderer.Gradient!.At(0));
    }
}
