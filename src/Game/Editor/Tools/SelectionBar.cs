using Mirevale.Editor.Properties;
using Mirevale.Editor.View;

namespace Mirevale.Editor.Tools;

/// <summary>What can be done with the selection hangs below its frame, or above it where there is no room.</summary>
public class SelectionBar : Component
{
    const float Distance = 22, AboveHandle = 76, Margin = 12;

    /// <summary>Of the window: the buttons above and the palette below.</summary>
    const float Top = 90, Bottom = 196;

    UiRect _place;

    public void PlaceBelow(RotatedBounds2D bounds, Camera camera, float factor)
    {
        Box frame = Box.Around(bounds.GetCorners());
        frame = new(camera.ToScreen(frame.Low) / factor, camera.ToScreen(frame.High) / factor);
        Vector2 window = App.Size / factor, half = _place.Size / 2;
        float below = frame.Low.Y - Distance - half.Y, above = frame.High.Y + AboveHandle + half.Y;
        float y = below - half.Y > Bottom ? below : above + half.Y < window.Y - Top ? above : Math.Clamp(below, Bottom + half.Y + Margin, window.Y);
        float right = window.X - (MapEditor.inst.UI.EditEntityScreen.Object.Active ? EditEntityScreen.Width : 0);
        _place.Shift = new(Math.Clamp(frame.Center.X, half.X + Margin, right - half.X - Margin), y);
    }

    internal static SelectionBar Build()
    {
        var bar = new SelectionBar { _place = UiRect.At(Anchor.BottomLeft, default) };
        bar._place.Pivot = Anchor.Center;
        _ = new SceneObject("bar")
        {
            bar, bar._place, new FitContent { Width = true }, Make.Plate("card"), new Row { Padding = new(10, 8), Spacing = 6 },
            EditorButtons.Command("copy", EditorCommand.Duplicate).Object,
            EditorButtons.Command("flip", EditorCommand.Flip).Object,
            EditorButtons.Command("settings", EditorCommand.Properties).Object,
            EditorButtons.Command("delete", EditorCommand.Remove).Object,
        };
        return bar;
    }
}
