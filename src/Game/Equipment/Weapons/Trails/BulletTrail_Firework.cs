using Korvo.Audio;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>A firework rocket that staggers through the air and explodes in a random colour.</summary>
public class BulletTrail_Firework : BulletTrail
{
    /// <summary>Steps per second, for <see cref="NoiseAmountCurve"/>.</summary>
    const float NoiseRate = 60;

    const float BurstSoundCooldown = 0.05f;   // seconds; all rockets from one shot explode in the same frame, but should only make one sound

    public float NoiseFrequency;   // per second

    /// <summary>How far the rocket can stagger sideways per step, in metres, from the launch (0) to the target (1).</summary>
    public Curve NoiseAmountCurve;
    public Gradient[] TrailGradientList = [];
    public AudioInfoSO ExplosionAudioInfo;

    public override void OnPop()
    {
        base.OnPop();
        TrailRenderer.Gradient = MRandom.GetRandom(TrailGradientList);
    }

    /// <summary>Moves the rocket so it arrives on time, however far it has staggered off course.</summary>
    protected override void Fly(float deltaTime)
    {
        // each rocket uses its own row of noise, or all rockets from one shot would fly in formation
        float noise = (Noise.Sample((float)Clock.Now * NoiseFrequency, Object.Id + 0.5f) - 0.5f) * 2 * NoiseAmountCurve.Evaluate(Progress);
        Vector2 offset = Target - Object.Position;
        Object.Angle = Geometry.AngleOf(offset);
        Object.Position += offset * (deltaTime / TimeLeft) + Direction.Perpendicular(clockwise: false) * (noise * deltaTime * NoiseRate);
    }

    protected override void Hit()
    {
        base.Hit();
        AudioManager.Instance.Play(ExplosionAudioInfo, new() { Position = Object.Position, IsSpatial = true, CooldownTime = BurstSoundCooldown });
        FX.Particle("FX/Particles/Rocket", Object.Position, 0, defaultPathPrefix: false)?.Tint(TrailRenderer.Gradient!.Evaluate(0));
    }
}
