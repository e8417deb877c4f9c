namespace Mirevale.Stick.Behaviour;

/// <summary>How much an emotion speaks for a state: nothing up to the threshold, all of its weight at full intensity.</summary>
public class EmotionWeight
{
    public EmotionType Type;
    public float Weight;
    public float Threshold;

    public float Evaluate(float value) => Threshold == 1 ? 0 : Math.Clamp((value - Threshold) / (1 - Threshold), 0, 1) * Weight;
}
