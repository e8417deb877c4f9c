using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

/// <summary>Controls how UI elements are laid out, e.g. <c>UiKit.Title().Growing()</c>.</summary>
public static class LayoutExtensions
{
    /// <summary>Gives the element a fixed width, height or both.</summary>
    public static T Sized<T>(this T element, float width = float.NaN, float height = float.NaN) where T : Destroyable
    {
        LayoutSize size = GetLayoutSize(element);
        size.Preferred = new(float.IsNaN(width) ? size.Preferred.X : width, float.IsNaN(height) ? size.Preferred.Y : height);
        size.Flexible = 0;
        return element;
    }

    /// <summary>Lets the element fill the remaining space.</summary>
    public static T Growing<T>(this T element) where T : Destroyable
    {
        GetLayoutSize(element).Flexible = 1;
        return element;
    }

    /// <summary>Makes rows and columns ignore the element.</summary>
    public static UiRect Floating(this UiRect rect)
    {
        rect.IgnoresLayout = true;
        return rect;
    }

    /// <summary>Positions the element differently in landscape and portrait windows.</summary>
    public static void PlacedAt(this SceneObject element, UiRect landscape, UiRect portrait)
    {
        element.Add(landscape);
        element.Add(new PortraitRect(portrait));
    }

    /// <summary>Adds other elements on top, such as a badge.</summary>
    public static T With<T>(this T element, params UiElement[] others) where T : Destroyable
    {
        SceneObject root = ((UiElement)element).Object;
        foreach (UiElement other in others)
            root.Add(other.Object);
        return element;
    }

    static LayoutSize GetLayoutSize(UiElement element) => element.Object.Get<LayoutSize>() ?? element.Object.Add(new LayoutSize());
}
