namespace Engine;

/// <summary>The hooks of a component, named like their methods without "On".</summary>
[Flags]
enum Hook
{
    None = 0, Created = 1, Enabled = 2, Started = 4, FixedStep = 8, Frame = 16, LateFrame = 32, Disabled = 64, Destroyed = 128,
    ParentChanged = 256, RectChanged = 512, Focus = 1024, Pause = 2048, Quit = 4096,

    /// <summary>The engine's own: see Component.OnSwitched.</summary>
    ActiveChanged = 8192,

    /// <summary>The engine's own: animators pose their objects.</summary>
    Animate = 16384,
}
