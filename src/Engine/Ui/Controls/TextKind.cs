namespace Engine;

/// <summary>What can be typed into a text field. Doesn't restrict text set by code.</summary>
public enum TextKind
{
    Text,
    Number,
    /// <summary>Shown as dots. Can't be copied.</summary>
    Password,
}
