namespace Mirevale.Stick.Behaviour;

public class EmotionConfig
{
    public EmotionType Type;
    public float InitialIntensity;
    public float DecayRate = 0.5f;   // intensity lost per second
}
