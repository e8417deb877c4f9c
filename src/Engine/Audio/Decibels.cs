namespace Engine;

static class Decibels
{
    const float Silence = -80;   // dB; anything quieter is inaudible

    public static float ToLinear(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
}
