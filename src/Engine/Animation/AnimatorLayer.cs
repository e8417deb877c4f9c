namespace Engine;

/// <summary>A layer as one animator plays it.</summary>
sealed class AnimatorLayer(MotionLayer definition)
{
    public MotionLayer Definition => definition;
    public float Weight = definition.Weight;
    public PlayingState? Current;
}
