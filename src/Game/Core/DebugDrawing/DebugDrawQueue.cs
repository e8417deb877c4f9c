namespace Mirevale.Core.DebugDrawing;

public enum DebugDrawQueue
{
    Default = 0,   // world space, in metres
    GUI = 1,   // window space, in pixels from the bottom left corner
}
