namespace Engine;

/// <summary>The playback state of a layer.</summary>
sealed class AnimatorLayer(MotionLayer definition)
{
    public MotionLayer Definition => definition;
    public float Weight = definition.Weight;
    public PlayingState? Current;
}
