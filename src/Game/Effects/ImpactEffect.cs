using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Effects;

/// <summary>Where this body hits something hard, the ground shakes, it thuds and dust rises; the harder the more.</summary>
public class ImpactEffect : Component, IContactListener
{
    double _lastImpactTime = double.NegativeInfinity;

    /// <summary>Impulses, in N·s: a weaker hit does nothing, a stronger one no more than the second.</summary>
    public float MinImpactForce, MaxImpactForce;

    /// <summary>In real seconds.</summary>
    public float Cooldown;

    /// <summary>Null: the camera keeps still.</summary>
    public CameraShakeArgs? CameraShakeArgs;

    /// <summary>Of the hardest hit, as its volume.</summary>
    public float MaxCameraShakeStrength, MaxVolume = 1;

    /// <summary>Null: nothing is heard.</summary>
    public AudioInfoSO? AudioInfo;

    public void ContactBegan(Contact contact)
    {
        float impact = contact.Impulse.Length();
        if (impact < MinImpactForce || Clock.RealNow < _lastImpactTime + Cooldown)
            return;
        _lastImpactTime = Clock.RealNow;
        PlayEffects(Math.Min(impact, MaxImpactForce) / MaxImpactForce, contact.Points[0]);
    }

    void PlayEffects(float intensity, ContactPoint point)
    {
        if (CameraShakeArgs != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCamera(CameraShakeArgs with { Strength = intensity * MaxCameraShakeStrength });
        if (AudioInfo != null)
            AudioManager.Instance.Play(AudioInfo, new() { Position = Object.Position, IsSpatial = true, VolumeFactor = intensity * MaxVolume });
        EffectsManager.instance.SummonParticle<DustParticle>(point.Position, Geometry.AngleOf(point.Normal), useDelay: true);
    }
}
