namespace Mirevale.DevTools;

/// <summary>Shapes and texts for developers, drawn over the game.</summary>
[NotBuilt]
public static class MDraw
{
    public static bool IsEnabled;

    /// <summary>In pixels from the window's bottom-left corner.</summary>
    public static void TextGUI(string text, Vector2 center, Color color, float size, bool drawBackground)
    {
    }
}
