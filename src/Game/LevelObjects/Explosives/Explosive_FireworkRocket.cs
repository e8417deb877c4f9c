using Korvo.Audio;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>A rocket from a firework box. Once launched, it flies an erratic course and explodes on contact.</summary>
public class Explosive_FireworkRocket : Explosive
{
    const float MaxFlightTime = 2.5f;   // seconds after which the rocket explodes even if it hasn't hit anything

    public float startSpeed, acceleration, maxSpeed;   // m/s and m/s²
    public float noiseAmount,   // maximum random turn per physics step, in degrees
        noiseFrequency;   // changes of direction per second
    public float gravityAmount;   // how strongly the rocket turns towards the ground
    public float ignoreCollisionTime;   // seconds after launch during which the rocket can't hit anything
    public string[] explosionParticleList = [];   // names of effects; each rocket picks one at random
    public Particles exhaustParticles;
    public Collider RocketCollider;   // disabled until ignoreCollisionTime is over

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

    /// <summary>Returns how far to turn in this physics step, in degrees.</summary>
    float GetTurnAngle()
    {
        float angleToGround = Geometry.NormalizeAngle(-90 - Geometry.AngleOf(Object.Up));
        float noise = Noise.Sample((float)(Clock.Now * noiseFrequency), Object.Id + 0.5f) * 2 - 1;
        return gravityAmount * angleToGround * MathF.Abs(angleToGround) / 180 + noiseAmount * noise;
    }
}
