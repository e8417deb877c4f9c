namespace Engine;

/// <summary>The steps of a frame in which the engine's own parts have their turn; hooks of components come between them.</summary>
public enum FrameStep
{
    /// <summary>The clocks have moved: what happened at the window is read.</summary>
    Input,
    /// <summary>Pointer events go to the UI.</summary>
    Events,
    /// <summary>A fixed step begins, before its hooks: what has a body stands where it is simulated.</summary>
    StepStart,
    /// <summary>After every OnFixedStep: bodies move.</summary>
    Physics,
    /// <summary>Broken joints, contacts and triggers are told.</summary>
    ContactEvents,
    /// <summary>No further step is due: what has a body stands where it is drawn.</summary>
    StepsEnd,
    /// <summary>After every OnFrame, before waits and tweens go on.</summary>
    Waits,
    /// <summary>After the last hooks of the destroyed.</summary>
    Layout,
    Cameras,
    Canvases,
    /// <summary>What developers draw over everything.</summary>
    DebugDrawing,
    /// <summary>In no frame, but once: the window closes, and everybody has had OnQuit.</summary>
    Quit,
}
