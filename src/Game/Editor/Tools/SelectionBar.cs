using Mirevale.Editor.Properties;
using Mirevale.Editor.View;

namespace Mirevale.Editor.Tools;

/// <summary>What can be done with the selection hangs below its frame, or above it where there is no room.</summary>
public class SelectionBar : Component
{
    const float Distance = 22, HandleClearance = 76, Margin = 12;

    /// <summary>Of the window: the buttons above and the palette below.</summary>
    const float TopMargin = 90, BottomMargin = 196;

    UiRect _rect;

    public void PlaceBelow(RotatedBounds2D bounds, Camera camera, float factor)
    {
        Box frame = Box.Around(bounds.GetCorners());
        frame = new(camera.ToScreen(frame.Low) / factor, camera.ToScreen(frame.High) / factor);
        Vector2 window = App.Size / factor, half = _rect.Size / 2;
        float below = frame.Low.Y - Distance - half.Y, above = frame.High.Y + HandleClearance + half.Y;
        float y = below - half.Y > BottomMargin ? below : above + half.Y < window.Y - TopMargin ? above : Math.Clamp(below, BottomMargin + half.Y + Margin, window.Y);
        float right = window.X - (MapEditor.inst.UI.EditEntityScreen.Object.Active ? EditEntityScreen.Width : 0);
        _rect.Shift = new(Math.Clamp(frame.Center.X, half.X + Margin, right - half.X - Margin), y);
    }

    internal static SelectionBar Build()
    {
        var bar = new SelectionBar { _rect = UiRect.At(Anchor.BottomLeft, default) };
        bar._rect.Pivot = Anchor.Center;
        _ = new SceneObject("bar")
        {
            bar, bar._rect, new FitContent { Width = true }, UiKit.PanelImage("card"), new Row { Padding = new(10, 8), Spacing = 6 },
            EditorButtons.CreateCommandButton("copy", EditorCommand.Duplicate).Object,
            EditorButtons.CreateCommandButton("flip", EditorCommand.Flip).Object,
            EditorButtons.CreateCommandButton("settings", EditorCommand.Properties).Object,
            EditorButtons.CreateCommandButton("delete", EditorCommand.Remove).Object,
        };
        return bar;
    }
}
