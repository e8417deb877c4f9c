namespace Engine;

/// <summary>A layer of a motion set. Sets every value that occurs in any of its clips.</summary>
public sealed class MotionLayer
{
    /// <summary>How strongly it overrides the layers before it, until the animator changes that.</summary>
    public float Weight = 1;
    public Dictionary<string, MotionState> States = [];

    internal IEnumerable<MotionClip> Clips => States.Values.SelectMany(state => state.Clips);
}
