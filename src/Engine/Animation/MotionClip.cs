namespace Engine;

/// <summary>A movement: what happens to which values over its time. It never carries its object along.</summary>
public sealed class MotionClip : DataAsset
{
    public float Length = 1;
    public bool Loop;

    /// <summary>Numbers flow through their keys instead of going straight from one to the next.</summary>
    public bool Smooth;

    /// <summary>By the value that each of them moves, such as "spine0/rleg1.Angle".</summary>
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
