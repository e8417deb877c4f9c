namespace Mirevale.Core.DebugDrawing;

public enum DebugDrawQueue
{
    Default = 0,   // in the scene, in metres
    GUI = 1,   // on the window, in pixels from its bottom left corner
}
