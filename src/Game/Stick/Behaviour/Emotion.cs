namespace Mirevale.Stick.Behaviour;

/// <summary>The current strength of one of a figure's emotions.</summary>
public class Emotion(EmotionConfig config)
{
    public EmotionType Type => config.Type;
    public float Intensity { get; private set; } = config.InitialIntensity;   // 0 to 1

    public void Add(float amount) => Intensity = Math.Clamp(Intensity + amount, 0, 1);

    public void Update(float deltaTime) => Intensity = Math.Max(0, Intensity - config.DecayRate * deltaTime);
}
