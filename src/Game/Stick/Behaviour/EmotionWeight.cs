namespace Mirevale.Stick.Behaviour;

/// <summary>How much an emotion adds to a state's score: nothing up to the threshold, then increasingly more, up to the full weight.</summary>
public class EmotionWeight
{
    public EmotionType Type;
    public float Weight;
    public float Threshold;

    public float Evaluate(float intensity) => Threshold == 1 ? 0 : Math.Clamp((intensity - Threshold) / (1 - Threshold), 0, 1) * Weight;
}
