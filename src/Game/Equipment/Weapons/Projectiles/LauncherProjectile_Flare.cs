using Mirevale.LevelObjects.Fire;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Burns for a while, and sets on fire what it comes near. Then it lies there.</summary>
public class LauncherProjectile_Flare : LauncherProjectile
{
    /// <summary>In game seconds.</summary>
    public float Duration;

    /// <summary>How strongly its fire burns.</summary>
    public float FireDuration;

    public Particles[] Particles = [];
    public FireArea FireArea;
    public AudioSource AudioSource;

    /// <summary>The share of its volume, over its burning from 0 to 1.</summary>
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
        AudioSource.Volume = VolumeCurve.At(1 - _burnTimer / Duration) * _maxVolume;
        _burnTimer -= Clock.Delta;
        if (_burnTimer > 0)
            return;
        SetBurning(false);
        SpentProjectiles.Add(this);
    }

    void SetBurning(bool isBurning)
    {
        FireArea.Object.Active = isBurning;
        foreach (Particles each in Particles)
            each.Emits = isBurning;
        if (isBurning)
            AudioSource.Play();
        else
            AudioSource.Stop();
    }
}
