namespace Engine;

/// <summary>Pointer, touches and keys as they stand in this frame.</summary>
public static class Input
{
    /// <summary>Where the host writes what happens.</summary>
    public static InputState State { get; private set; } = new();

    [AtStart]
    static void Begin()
    {
        State = new();
        Loop.At(FrameStep.Events, State.Events.Clear);
    }
}
