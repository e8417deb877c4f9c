namespace Mirevale.Audio;

/// <summary>A loop that plays only while it can be heard: a level may have more fires than there are voices.</summary>
public class NearbyLoop : Component
{
    public AudioSource Source;

    protected override void OnCreated() => Source.Loop = true;

    protected override void OnFrame() => Keep(Source, isOn: true);

    /// <summary>A source that isn't heard leaves its voice to others.</summary>
    internal static void Keep(AudioSource source, bool isOn)
    {
        bool isHeard = isOn && (!source.Spatial || Vector2.Distance(AudioOut.Listener, source.Object.Position) < source.Far);
        if (isHeard == source.IsPlaying)
            return;
        if (isHeard)
            source.Play();
        else
            source.Stop();
    }
}
