namespace Engine;

/// <summary>The places of a frame in which waits go on.</summary>
enum ResumePoint { Step, Frame, FinalHooks, FrameEnd }
