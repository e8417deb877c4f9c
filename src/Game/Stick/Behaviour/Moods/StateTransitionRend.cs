namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>A picture that flashes when a figure's state changes.</summary>
public class StateTransitionRend
{
    /// <summary>From and to which states; any if there are none.</summary>
    public List<StickState> Before = [], After = [];
    public SpriteVisual Rend;
    public AudioInfoSO? AudioInfo;
    public float AudioChance = 0.5f;

    public bool Fits(StickState before, StickState after) => (Before.Count == 0 || Before.Contains(before)) && (After.Count == 0 || After.Contains(after));
}
