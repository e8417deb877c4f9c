namespace Engine;

/// <summary>An animation clip, with a track for each value it changes. There is no root motion.</summary>
public sealed class MotionClip : DataAsset
{
    public float Length = 1;
    public bool Loop;

    /// <summary>Whether numbers follow a smooth curve through their keys instead of straight lines.</summary>
    public bool Smooth;

    /// <summary>The tracks by the value they animate, e.g. "spine0/rleg1.Angle".</summary>
    public Dictionary<string, MotionTrack> Tracks = [];
    public MotionEvent[] Events = [];

    protected override void OnLoaded()
    {
        Array.Sort(Events, static (a, b) => a.At.CompareTo(b.At));
        if (Smooth)
            foreach (MotionTrack track in Tracks.Values)
                track.Smooth(Loop);
    }
}
