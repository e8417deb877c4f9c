namespace Engine;

public static class Easing
{
    /// <summary>Eases `t` from 0 to 1. Back and Elastic overshoot.</summary>
    public static float Evaluate(this Ease ease, float t) => t <= 0 ? 0 : t >= 1 ? 1 : ease switch
    {
        Ease.InQuad => Quad(t),
        Ease.OutQuad => Out(Quad, t),
        Ease.InOutQuad => InOut(Quad, t),
        Ease.InSine => Sine(t),
        Ease.OutSine => Out(Sine, t),
        Ease.InOutSine => InOut(Sine, t),
        Ease.InExpo => Expo(t),
        Ease.OutExpo => Out(Expo, t),
        Ease.InOutExpo => InOut(Expo, t),
        Ease.InBack => Back(t),
        Ease.OutBack => Out(Back, t),
        Ease.InOutBack => InOut(LongBack, t),
        Ease.InElastic => Elastic(t),
        Ease.OutElastic => Out(Elastic, t),
        Ease.InOutElastic => InOut(SlowElastic, t),
        _ => t,
    };

    static float Out(Func<float, float> easeIn, float t) => 1 - easeIn(1 - t);
    static float InOut(Func<float, float> easeIn, float t) => t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;

    static float Quad(float t) => t * t;
    static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    static float Expo(float t) => MathF.Pow(2, 10 * t - 10);
    static float Back(float t) => Back(t, 1.70158f);
    static float LongBack(float t) => Back(t, 1.70158f * 1.525f);
    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);
    static float Elastic(float t) => Elastic(t, 3);
    static float SlowElastic(float t) => Elastic(t, 4.5f);
    static float Elastic(float t, float period) => -Expo(t) * MathF.Sin((10 * t - 10 - period / 4) * MathF.Tau / period);
}
