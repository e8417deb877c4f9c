namespace Mirevale.Menus.PlayModes;

/// <summary>How the cards of a group are arranged.</summary>
public class PlayModeScreenLayoutDescription
{
    /// <summary>Between columns.</summary>
    public float Spacing;

    /// <summary>Between the cards of a column.</summary>
    public float VerticalSpacing = 5;
    public float GroupPadding = 10;

    /// <summary>A column that has reached this height takes no further card.</summary>
    public int MaxVerticalCardSize = 2;
}
