namespace Engine;

/// <summary>The timed parts of a frame, in order.</summary>
public enum FramePart { Input, Steps, Frame, Waits, Animators, LateFrame, FinalHooks, Drawing, Showing }
