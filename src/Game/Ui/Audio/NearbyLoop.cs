namespace Mirevale.Ui.Audio;

/// <summary>A loop that plays only while it can be heard: a level may have more fires than there are voices. It rests in a pause.</summary>
public class NearbyLoop : Component
{
    public AudioSource Source;

    protected override void OnCreated() => Source.Loop = true;

    protected override void OnFrame()
    {
        bool isHeard = !Clock.IsHeld && Vector2.Distance(AudioOut.Listener, Object.Position) < Source.Far;
        if (isHeard == Source.IsPlaying)
            return;
        if (isHeard)
            Source.Play();
        else
            Source.Stop();
    }
}
