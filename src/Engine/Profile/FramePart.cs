namespace Engine;

/// <summary>What a frame spends its time on, in order.</summary>
public enum FramePart { Input, Steps, Frame, Waits, Animators, LateFrame, FinalHooks, Drawing, Showing }
