namespace Engine;

/// <summary>Everything an animator can play: a stack of layers, each with its own states. Each layer begins with its first state.</summary>
public sealed class MotionSet : DataAsset
{
    public MotionLayer[] Layers = [];
}
