namespace Mirevale.Stick.Behaviour;

/// <summary>How strongly a figure feels something now.</summary>
public class Emotion(EmotionConfig config)
{
    public EmotionType Type => config.Type;

    /// <summary>From 0 to 1.</summary>
    public float Intensity { get; private set; } = config.InitialIntensity;

    public void Add(float amount) => Intensity = Math.Clamp(Intensity + amount, 0, 1);

    public void Update(float deltaTime) => Intensity = Math.Max(0, Intensity - config.DecayRate * deltaTime);
}
