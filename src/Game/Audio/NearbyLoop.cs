namespace Mirevale.Audio;

/// <summary>Plays a looping sound only while it can be heard, because a level can have more fires than there are voices.</summary>
public class NearbyLoop : Component
{
    public AudioSource Source;

    protected override void OnCreated() => Source.Loop = true;

    protected override void OnFrame() => UpdatePlayback(Source, shouldPlay: true);

    /// <summary>Starts or stops a source, so that it doesn't take up a voice while it can't be heard.</summary>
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
