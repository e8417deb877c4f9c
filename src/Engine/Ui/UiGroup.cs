namespace Engine;

/// <summary>Fades, hides from the pointer or disables everything at and below its object.</summary>
public sealed class UiGroup : Component
{
    public float Alpha = 1;

    /// <summary>What doesn't block gets no pointer events: they go to what lies behind it.</summary>
    public bool BlocksPointer = true;

    /// <summary>What can't be used still covers what lies behind it, but hears of no press, click or drag.</summary>
    public bool Interactable = true;
}
