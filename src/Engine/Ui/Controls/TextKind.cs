namespace Engine;

/// <summary>What can be typed into a text field. What code writes is shown as it is.</summary>
public enum TextKind
{
    Text,
    Number,
    /// <summary>Shown as dots, and never copied.</summary>
    Password,
}
