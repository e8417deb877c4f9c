namespace Engine;

/// <summary>A layer of a motion set. It controls every value that any of its clips animates.</summary>
public sealed class MotionLayer
{
    /// <summary>How much the layer overrides those before it, from 0 to 1. The animator can change this while playing.</summary>
    public float Weight = 1;
    public Dictionary<string, MotionState> States = [];

    internal IEnumerable<MotionClip> Clips => States.Values.SelectMany(state => state.Clips);
}
