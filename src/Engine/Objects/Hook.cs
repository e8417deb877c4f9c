namespace Engine;

/// <summary>The hooks of a component. They are matched by name, so each must be named after its method, minus the "On".</summary>
[Flags]
enum Hook
{
    None = 0, Created = 1, Enabled = 2, Started = 4, FixedStep = 8, Frame = 16, LateFrame = 32, Disabled = 64, Destroyed = 128,
    ParentChanged = 256, RectChanged = 512, Focus = 1024, Pause = 2048, Quit = 4096,

    /// <summary>Engine only: see <see cref="Component.OnActiveChanged"/>.</summary>
    ActiveChanged = 8192,

    /// <summary>Engine only: see <see cref="Component.OnAnimate"/>.</summary>
    Animate = 16384,
}
