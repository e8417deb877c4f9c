namespace Engine;

/// <summary>The points in a frame at which waits can end.</summary>
enum ResumePoint { Step, Frame, FinalHooks, FrameEnd }
