using Korvo.Audio;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>Lies in its box until that goes off. Then it flies where its upper end points, reels, and bursts at whatever it meets.</summary>
public class Explosive_FireworkRocket : Explosive
{
    /// <summary>In seconds after the launch, if it meets nothing.</summary>
    const float MaxFlightTime = 2.5f;

    /// <summary>In metres a second, and a second more of it.</summary>
    public float startSpeed, acceleration, maxSpeed;

    /// <summary>By how many degrees a step it reels at most, and how often a second it changes its mind.</summary>
    public float noiseAmount, noiseFrequency;

    /// <summary>How strongly it bends towards the ground.</summary>
    public float gravityAmount;

    /// <summary>In seconds after the launch: it touches nothing, and can't burst.</summary>
    public float ignoreCollisionTime;

    /// <summary>Effects, of which one shows its burst.</summary>
    public string[] explosionParticleList = [];
    public Particles exhaustParticles;

    /// <summary>Off until it may touch something.</summary>
    public Collider RocketCollider;

    Body _rb;
    float _speed, _timeSinceFired;

    public bool hasFired { get; private set; }

    public void Fire()
    {
        _rb = Object.Add(new Body { Mass = 0.5f, HasGravity = false });
        (_speed, _timeSinceFired, hasFired) = (startSpeed, 0, true);
        exhaustParticles.Play();
    }

    public override void Detonate()
    {
        if (detonated || !hasFired || _timeSinceFired < ignoreCollisionTime)
            return;
        FX.Particle(MRandom.GetRandom(explosionParticleList), Object.Position, 0);
        base.Detonate();
    }

    public override void OnDetonate()
    {
        AudioManager.Instance.PlayAt(explosionAudioInfo, Object.Position);
        EffectsManager.Vibrate(HapticPreset.MediumImpact);
        Object.Destroy();
    }

    protected override void OnFixedStep()
    {
        if (!hasFired || detonated)
            return;
        _timeSinceFired += Clock.Delta;
        RocketCollider.Enabled = _timeSinceFired >= ignoreCollisionTime;
        _speed = Math.Min(_speed + acceleration * Clock.Delta, maxSpeed);
        _rb.Velocity = Object.Up * _speed;
        _rb.Spin = float.DegreesToRadians(GetTurnAngle()) / Clock.Delta;
        if (_timeSinceFired >= MaxFlightTime)
            Detonate();
    }

    /// <summary>In degrees, for this step.</summary>
    float GetTurnAngle()
    {
        float toGround = Geometry.NormalizeAngle(-90 - Geometry.AngleOf(Object.Up));
        float noise = Noise.At((float)(Clock.Now * noiseFrequency), Object.Id + 0.5f) * 2 - 1;
        return gravityAmount * toGround * MathF.Abs(toGround) / 180 + noiseAmount * noise;
    }
}
