namespace Mirevale.Menus.PlayModes;

/// <summary>The layout of a group of play mode cards.</summary>
public class PlayModeScreenLayoutDescription
{
    public float Spacing;   // between columns
    public float VerticalSpacing = 5;   // between the cards in a column
    public float GroupPadding = 10;

    /// <summary>A column is full once the sizes of its cards add up to this number.</summary>
    public int MaxVerticalCardSize = 2;
}
