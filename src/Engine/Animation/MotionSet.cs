namespace Engine;

/// <summary>All that an animator can play: layers over each other, each with its states. The first state of a layer plays by itself.</summary>
public sealed class MotionSet : DataAsset
{
    public MotionLayer[] Layers = [];
}
