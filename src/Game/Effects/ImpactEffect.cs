using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.Effects;

/// <summary>Shakes the camera, plays a sound and raises dust when this object hits something. The harder the impact, the stronger the effects.</summary>
public class ImpactEffect : Component, IContactListener
{
    double _lastImpactTime = double.NegativeInfinity;

    /// <summary>In N·s. Impacts below the minimum have no effect, and those above the maximum count as the maximum.</summary>
    public float MinImpactForce, MaxImpactForce;
    public float Cooldown;   // seconds (real time)
    public CameraShakeArgs? CameraShakeArgs;   // null for no shake

    /// <summary>The values for the hardest impacts. Weaker impacts scale them down.</summary>
    public float MaxCameraShakeStrength, MaxVolume = 1;
    public AudioInfoSO? AudioInfo;   // null for no sound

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
