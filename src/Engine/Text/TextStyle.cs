namespace Engine;

/// <summary>A text style, which applies from a certain character until the next style starts.</summary>
sealed record TextStyle(int From, bool Bold, float Size = 1, Color? Color = null, Sprite? Icon = null)
{
    /// <summary>Returns whether letters in both styles can be shaped together, because only the colours differ.</summary>
    public bool CanShapeWith(TextStyle other) => (Bold, Size, Icon) == (other.Bold, other.Size, other.Icon);
}
