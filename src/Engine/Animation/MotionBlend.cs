namespace Engine;

/// <summary>Blends between clips that are placed along an axis. One of the animator's values is the position on that axis.</summary>
public sealed class MotionBlend
{
    /// <summary>The name of the animator value that controls the blend.</summary>
    public string By = "";
    public BlendKey[] Clips = [];

    /// <summary>Returns the clips on either side of a value, and how far to blend from the first to the second.</summary>
    internal (MotionClip First, MotionClip Second, float Fraction) FindClips(float value)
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
