namespace Engine;

/// <summary>How a text looks from one of its characters on, until the next style begins.</summary>
sealed record TextStyle(int From, bool Bold, float Size = 1, Color? Color = null, Sprite? Icon = null)
{
    /// <summary>Letters of both may be joined: only their colours differ.</summary>
    public bool CanShapeWith(TextStyle other) => (Bold, Size, Icon) == (other.Bold, other.Size, other.Icon);
}
