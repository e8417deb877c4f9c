namespace Mirevale.Stick.Behaviour;

/// <summary>Scores a state based on a figure's emotions. The state with the highest score wins.</summary>
public class StateRuleConfig
{
    public StickState State;
    public int Priority;   // tie-breaker for equal scores
    public float BaseScore;

    /// <summary>How much higher another state must score to replace this state.</summary>
    public float Stickiness = 0.05f;
    public List<EmotionWeight> EmotionWeights = [];
}
