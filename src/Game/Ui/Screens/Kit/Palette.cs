namespace Mirevale.Ui.Screens.Kit;

/// <summary>The UI's colours.</summary>
public static class Palette
{
    public static readonly Color
        Ink = Color.Parse("#231942"),
        Cream = Color.Parse("#FFF4DE"),
        Muted = Color.Parse("#B9ACDD"),
        Panel = Color.Parse("#32265F"),
        Raised = Color.Parse("#45367F"),
        Grey = Color.Parse("#716C96"),
        DarkGrey = Color.Parse("#453F66"),
        Tangerine = Color.Parse("#FF7F3F"),
        Sun = Color.Parse("#FFC93C"),
        Mint = Color.Parse("#37D399"),
        Crimson = Color.Parse("#E8364F"),
        Sky = Color.Parse("#3FA9F5"),
        Violet = Color.Parse("#9B6BFF"),
        Locked = Color.Parse("#8C86B4"),   // tints images of locked items
        Error = Color.Parse("#FF6B75");   // for text on dark backgrounds

    /// <summary>Returns a readable text colour for this background.</summary>
    public static Color TextColorOn(Color background) => IsLight(background) ? Ink : Cream;

    /// <summary>Returns the requested text colour. White is the default and stands for whichever colour is readable on this background.</summary>
    public static Color TextColorOn(Color background, Color requested) => requested == Color.White ? TextColorOn(background) : requested;

    /// <summary>Returns the tint for an icon. Icons are drawn in cream, so they only need a tint on light backgrounds.</summary>
    public static Color IconColorOn(Color background) => IsLight(background) ? Ink : Color.White;

    static bool IsLight(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B > 0.55f;
}
