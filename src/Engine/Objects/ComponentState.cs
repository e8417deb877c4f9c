namespace Engine;

/// <summary>How far a component has come.</summary>
[Flags]
enum ComponentState : byte
{
    None = 0,

    /// <summary>It has had OnCreated.</summary>
    Created = 1,

    /// <summary>It is enabled and active in its scene: the engine's part of it has joined.</summary>
    Active = 2,

    /// <summary>It has had OnEnabled, and no OnDisabled since.</summary>
    EnabledCalled = 4,

    /// <summary>It has had OnStarted.</summary>
    Started = 8,

    /// <summary>It has its turns in the frame.</summary>
    Running = Active | Started,
}
