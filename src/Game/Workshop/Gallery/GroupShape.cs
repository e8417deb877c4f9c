namespace Mirevale.Workshop.Gallery;

/// <summary>How a group's tiles stand.</summary>
/// <param name="Columns">So many side by side.</param>
/// <param name="UprightColumns">The same in an upright window.</param>
/// <param name="Aspect">Their height to their width.</param>
/// <param name="TextSize">Of their names.</param>
/// <param name="Share">Of the width, against that of a group beside it.</param>
public record GroupShape(int Columns, int UprightColumns, float Aspect, float TextSize, float Share = 0)
{
    /// <summary>Fifteen fill a page, whichever way the window stands.</summary>
    public static readonly GroupShape Usual = new(5, 3, 0.726f, 18);

    /// <summary>Beside the player.</summary>
    public static readonly GroupShape OnProfile = Usual with { Columns = 3 };

    /// <summary>One map alone, and four beside it.</summary>
    public static readonly GroupShape Day = new(1, 1, 0.53f, 36, 1.1f), Week = new(2, 2, 0.573f, 18, 1);
}
