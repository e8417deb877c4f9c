using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

/// <summary>Where a piece stands among its neighbours, and what stands on it.</summary>
public static class LayoutExtensions
{
    /// <summary>It no longer grows. A direction left out stays as large as what the piece holds.</summary>
    public static T Sized<T>(this T piece, float width = float.NaN, float height = float.NaN) where T : Destroyable
    {
        LayoutSize size = SizeOf(piece);
        size.Preferred = new(float.IsNaN(width) ? size.Preferred.X : width, float.IsNaN(height) ? size.Preferred.Y : height);
        size.Flexible = 0;
        return piece;
    }

    /// <summary>It takes what room is left.</summary>
    public static T Growing<T>(this T piece) where T : Destroyable
    {
        SizeOf(piece).Flexible = 1;
        return piece;
    }

    /// <summary>No row or column moves it, or leaves room for it.</summary>
    public static UiRect Floating(this UiRect place)
    {
        place.IgnoresLayout = true;
        return place;
    }

    /// <summary>It stands elsewhere in an upright window.</summary>
    public static void PlacedAt(this SceneObject piece, UiRect landscape, UiRect portrait)
    {
        piece.Add(landscape);
        piece.Add(new PortraitRect(portrait));
    }

    /// <summary>Puts others on it, such as a badge.</summary>
    public static T With<T>(this T piece, params Element[] others) where T : Destroyable
    {
        SceneObject whole = ((Element)piece).Object;
        foreach (Element other in others)
            whole.Add(other.Object);
        return piece;
    }

    static LayoutSize SizeOf(Element piece) => piece.Object.Get<LayoutSize>() ?? piece.Object.Add(new LayoutSize());
}
