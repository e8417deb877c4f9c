namespace Engine;

static class Decibels
{
    const float Silence = -80;   // dB: inaudible from here on down

    public static float ToLinear(float decibels) => decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
}
