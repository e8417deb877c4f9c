namespace Engine;

/// <summary>The points in a frame at which the engine's own systems run. Components' hooks are called in between.</summary>
public enum FrameStep
{
    /// <summary>Reads the window's input. The clocks have already advanced.</summary>
    Input,
    /// <summary>Sends pointer events to the UI.</summary>
    Events,
    /// <summary>Begins a physics step, before OnFixedStep: moves objects with a body to their simulated positions.</summary>
    StepStart,
    /// <summary>Moves bodies, after OnFixedStep.</summary>
    Physics,
    /// <summary>Breaks overloaded joints, and reports contacts and triggers.</summary>
    ContactEvents,
    /// <summary>Ends the frame's physics steps: moves objects with a body to where they are drawn.</summary>
    StepsEnd,
    /// <summary>Runs after OnFrame, before tweens and other waits continue.</summary>
    Waits,
    /// <summary>Updates UI layouts, after OnLateFrame and OnDestroyed.</summary>
    Layout,
    Cameras,
    Canvases,
    /// <summary>Draws debug shapes on top of everything.</summary>
    DebugDrawing,
    /// <summary>Runs only once, when the program closes, after OnQuit.</summary>
    Quit,
}
