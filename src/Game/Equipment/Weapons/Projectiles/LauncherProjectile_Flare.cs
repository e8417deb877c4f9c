using Mirevale.LevelObjects.Fire;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A flare that sets fire to anything near it. Once it has burnt out, it stays in the level.</summary>
public class LauncherProjectile_Flare : LauncherProjectile
{
    public float Duration;   // seconds
    public float FireDuration;   // seconds figures keep burning after leaving the fire
    public Particles[] Particles = [];
    public FireArea FireArea;
    public AudioSource AudioSource;

    /// <summary>The volume over the flare's burning time, both from 0 to 1.</summary>
    public Curve VolumeCurve;

    float _burnTimer, _maxVolume;

    public override void OnPop()
    {
        base.OnPop();
        _burnTimer = Duration;
        FireArea.fireForce = FireDuration;
        SetBurning(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _maxVolume = AudioSource.Volume;
    }

    protected override void OnFrame()
    {
        if (_burnTimer <= 0)
            return;
        AudioSource.Volume = VolumeCurve.Evaluate(1 - _burnTimer / Duration) * _maxVolume;
        _burnTimer -= Clock.Delta;
        if (_burnTimer > 0)
            return;
        SetBurning(false);
        SpentProjectiles.Add(this);
    }

    void SetBurning(bool isBurning)
    {
        FireArea.Object.Active = isBurning;
        foreach (Particles particles in Particles)
            particles.Emits = isBurning;
        if (isBurning)
            AudioSource.Play();
        else
            AudioSource.Stop();
    }
}
