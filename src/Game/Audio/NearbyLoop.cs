namespace Mirevale.Audio;

/// <summary>Plays a looping sound only while it's audible, because a level can have more fires than the mixer has voices.</summary>
public class NearbyLoop : Component
{
    public AudioSource Source;

    protected override void OnCreated() => Source.Loop = true;

    protected override void OnFrame() => UpdatePlayback(Source, shouldPlay: true);

    /// <summary>Starts or stops a source so it only takes up a voice while it's audible.</summary>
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
