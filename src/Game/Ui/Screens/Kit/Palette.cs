namespace Mirevale.Ui.Screens.Kit;

/// <summary>The colours of the interface.</summary>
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

        /// <summary>Tints the picture of what the player can't have yet.</summary>
        Locked = Color.Parse("#8C86B4"),

        /// <summary>For texts on a dark ground.</summary>
        Error = Color.Parse("#FF6B75");

    /// <summary>For texts on a ground of this colour.</summary>
    public static Color TextColorOn(Color ground) => IsLight(ground) ? Ink : Cream;

    /// <summary>For texts whose colour a caller gives. White is what callers give who don't care, and couldn't be read on a light ground.</summary>
    public static Color TextColorOn(Color ground, Color wanted) => wanted == Color.White ? TextColorOn(ground) : wanted;

    /// <summary>Icons are drawn in cream already.</summary>
    public static Color IconColorOn(Color ground) => IsLight(ground) ? Ink : Color.White;

    static bool IsLight(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B > 0.55f;
}
