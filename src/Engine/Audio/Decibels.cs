namespace Engine;

static class Decibels
{
    /// <summary>What is as quiet as this can't be heard at all.</summary>
    const float Silence = -80;

    public static float ToLinear(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
}
