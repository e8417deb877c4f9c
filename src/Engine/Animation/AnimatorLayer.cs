namespace Engine;

/// <summary>The playback state of one of an animator's layers.</summary>
sealed class AnimatorLayer(MotionLayer definition)
{
    public MotionLayer Definition => definition;
    public float Weight = definition.Weight;
    public PlayingState? Current;
}
