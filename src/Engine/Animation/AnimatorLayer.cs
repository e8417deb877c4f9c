namespace Engine;

/// <summary>A layer as one animator plays it.</summary>
sealed class AnimatorLayer(MotionLayer made)
{
    public MotionLayer Made => made;
    public float Weight = made.Weight;
    public Playing? Now;
}
