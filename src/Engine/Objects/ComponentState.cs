namespace Engine;

/// <summary>The lifecycle stages a component has reached.</summary>
[Flags]
enum ComponentState : byte
{
    None = 0,

    /// <summary>OnCreated has been called.</summary>
    Created = 1,

    /// <summary>Enabled on an object that is active in a scene, and registered with the engine's subsystems.</summary>
    Active = 2,

    /// <summary>OnEnabled has been called, and OnDisabled hasn't been called since.</summary>
    EnabledCalled = 4,

    /// <summary>OnStarted has been called.</summary>
    Started = 8,

    /// <summary>Receives per-frame hooks.</summary>
    Running = Active | Started,
}
