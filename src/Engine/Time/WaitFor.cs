namespace Engine;

/// <summary>The places of a frame in which waits go on.</summary>
enum WaitFor { Step, Frame, LastHooks, FrameEnd }
