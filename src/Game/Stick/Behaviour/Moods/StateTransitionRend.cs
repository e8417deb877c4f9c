namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>A sprite that appears briefly when a figure's state changes.</summary>
public class StateTransitionRend
{
    /// <summary>The states the figure may change from and to. An empty list allows any state.</summary>
    public List<StickState> Before = [], After = [];
    public SpriteVisual Rend;
    public AudioInfoSO? AudioInfo;
    public float AudioChance = 0.5f;

    public bool Matches(StickState before, StickState after) => (Before.Count == 0 || Before.Contains(before)) && (After.Count == 0 || After.Contains(after));
}
