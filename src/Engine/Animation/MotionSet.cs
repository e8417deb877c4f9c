namespace Engine;

/// <summary>Everything an animator can play: layers on top of each other, each with its own states. A layer starts with its first state.</summary>
public sealed class MotionSet : DataAsset
{
    public MotionLayer[] Layers = [];
}
