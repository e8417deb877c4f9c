namespace Mirevale.Audio;

/// <summary>A loop that plays only while it can be heard: a level may have more fires than there are voices.</summary>
public class NearbyLoop : Component
{
    public AudioSource Source;

    protected override void OnCreated() => Source.Loop = true;

    protected override void OnFrame() => UpdatePlayback(Source, shouldPlay: true);

    /// <summary>A source that isn't heard leaves its voice to others.</summary>
    internal static void UpdatePlayback(AudioSource source, bool shouldPlay)
    {
        bool isAudible = shouldPlay && (!source.Spatial || Vector2.Distance(AudioOut.Listener, source.Object.Position) < source.Far);
        if (isAudible == source.IsPlaying)
            return;
        if (isAudible)
            source.Play();
        else
            source.Stop();
    }
}
