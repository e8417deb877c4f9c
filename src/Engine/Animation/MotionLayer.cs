namespace Engine;

/// <summary>A layer writes every value that any of its clips has.</summary>
public sealed class MotionLayer
{
    /// <summary>How much of it is seen over the layers before it, until the animator says otherwise.</summary>
    public float Weight = 1;
    public Dictionary<string, MotionState> States = [];

    internal IEnumerable<MotionClip> Clips => States.Values.SelectMany(state => state.Clips);
}
