namespace Engine;

/// <summary>Clips placed along an axis. One of the animator's values is the position at which to blend them.</summary>
public sealed class MotionBlend
{
    public string By = "";
    public BlendKey[] Clips = [];

    /// <summary>Returns the clips on either side of the value, and how far the value is from the first to the second.</summary>
    internal (MotionClip First, MotionClip Second, float Share) ClipsAround(float value)
    {
        int next = 1;
        while (next < Clips.Length - 1 && Clips[next].At <= value)
            next++;
        if (Clips.Length == 1)
            return (Clips[0].Clip, Clips[0].Clip, 0);
        (BlendKey a, BlendKey b) = (Clips[next - 1], Clips[next]);
        return (a.Clip, b.Clip, Math.Clamp((value - a.At) / (b.At - a.At), 0, 1));
    }
}
