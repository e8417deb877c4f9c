namespace Mirevale.EngineDemo;

/// <summary>Is heard when it hits something, the louder the harder.</summary>
public sealed class ImpactSound : Component, IContactListener
{
    /// <summary>The impulse that is heard at full volume.</summary>
    const float Loudest = 25;

    public void ContactBegan(Contact contact)
    {
        float volume = contact.ImpulseMagnitude / Loudest;
        if (volume < 0.1f) return;
        AudioSource source = Get<AudioSource>()!;
        source.Volume = Math.Min(volume, 1);
        source.Play();
    }
}
