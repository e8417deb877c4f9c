namespace Korvo.Audio;

public static class AudioUtils
{
    /// <summary>In dB.</summary>
    public const float Silence = -80;

    public static float LinearToDecibel(float linear) => linear > 0 ? 20 * MathF.Log10(linear) : Silence;
}
