namespace Mirevale.Core.DebugDrawing;

public enum DebugDrawQueue
{
    /// <summary>In the world, in metres.</summary>
    Default = 0,

    /// <summary>On the window, in pixels from its bottom-left corner.</summary>
    GUI = 1,
}
