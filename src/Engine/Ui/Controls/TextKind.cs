namespace Engine;

/// <summary>The kind of text a player can type into a text field. Doesn't restrict text set by code.</summary>
public enum TextKind
{
    Text,
    Number,
    /// <summary>Shown as dots. Can't be copied.</summary>
    Password,
}
