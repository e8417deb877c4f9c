namespace Mirevale.EngineDemo;

/// <summary>Plays a sound when the object hits something. The harder the impact, the louder the sound.</summary>
public sealed class ImpactSound : Component, IContactListener
{
    const float FullVolumeImpulse = 25;   // N·s

    public void ContactBegan(Contact contact)
    {
        float volume = contact.ImpulseMagnitude / FullVolumeImpulse;
        if (volume < 0.1f) return;
        AudioSource source = Get<AudioSource>()!;
        source.Volume = Math.Min(volume, 1);
        source.Play();
    }
}
