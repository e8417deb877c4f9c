namespace Mirevale.Stick.Behaviour;

/// <summary>When a figure gets into a state.</summary>
public class StateRuleConfig
{
    public StickState State;

    /// <summary>Decides between equal scores.</summary>
    public int Priority;
    public float BaseScore;

    /// <summary>By how much another state must score higher to end this one.</summary>
    public float Stickiness = 0.05f;
    public List<EmotionWeight> EmotionWeights = [];
}
