namespace Engine;

/// <summary>Fades or disables its object and everything below it, or hides them from the pointer.</summary>
public sealed class UiGroup : Component
{
    public float Alpha = 1;

    /// <summary>Whether the group receives pointer events. If not, they go to whatever is behind it.</summary>
    public bool BlocksPointer = true;

    /// <summary>Whether the group reacts to presses, clicks and drags. Either way, it blocks whatever is behind it.</summary>
    public bool Interactable = true;
}
