namespace Mirevale.Stick.Behaviour;

public class EmotionConfig
{
    public EmotionType Type;
    public float InitialIntensity;

    /// <summary>How much of it passes in a second.</summary>
    public float DecayRate = 0.5f;
}
