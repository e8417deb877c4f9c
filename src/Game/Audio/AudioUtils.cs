namespace Korvo.Audio;

public static class AudioUtils
{
    public const float Silence = -80;   // dB

    public static float LinearToDecibel(float linear) => linear > 0 ? 20 * MathF.Log10(linear) : Silence;
}
