using Mirevale.Editor.Properties;
using Mirevale.Editor.View;

namespace Mirevale.Editor.Tools;

/// <summary>The buttons for editing the selection. They are below its frame, or above it if there isn't enough room.</summary>
public class SelectionBar : Component
{
    const float Distance = 22,   // distance below the selection's frame
        HandleClearance = 76,   // distance above the frame, where the rotation handle is
        Margin = 12;   // distance to the edges of the window and the palette
    const float TopMargin = 90, BottomMargin = 196;   // room for the buttons at the top of the window and the palette at the bottom

    UiRect _rect;

    public void PlaceNextTo(RotatedBounds2D bounds, Camera camera, float factor)
    {
        Box frame = Box.Around(bounds.GetCorners());
        frame = new(camera.ToScreen(frame.Low) / factor, camera.ToScreen(frame.High) / factor);
        Vector2 windowSize = App.Size / factor, halfSize = _rect.Size / 2;
        float yBelow = frame.Low.Y - Distance - halfSize.Y, yAbove = frame.High.Y + HandleClearance + halfSize.Y;
        float y = yBelow - halfSize.Y > BottomMargin ? yBelow : yAbove + halfSize.Y < windowSize.Y - TopMargin ? yAbove : Math.Clamp(yBelow, BottomMargin + halfSize.Y + Margin, windowSize.Y);
        float rightEdge = windowSize.X - (MapEditor.inst.UI.EditEntityScreen.Object.Active ? EditEntityScreen.Width : 0);
        _rect.Shift = new(Math.Clamp(frame.Center.X, halfSize.X + Margin, rightEdge - halfSize.X - Margin), y);
    }

    internal static SelectionBar Build()
    {
        var bar = new SelectionBar { _rect = UiRect.At(Anchor.BottomLeft, default) };
        bar._rect.Pivot = Anchor.Center;
        _ = new SceneObject("bar")
        {
            bar, bar._rect, new FitContent { Width = true }, UiKit.PanelImage("card"), new Row { Padding = new(10, 8), Spacing = 6 },
            EditorButtons.CreateCommandButton("copy", EditorCommand.Duplicate).Object,
            EditorButtons.CreateCommandButton("flip", EditorCommand.Flip).AsSwitch().Object,
            EditorButtons.CreateCommandButton("settings", EditorCommand.Properties).AsSwitch().Object,
            EditorButtons.CreateCommandButton("delete", EditorCommand.Remove).Object,
        };
        return bar;
    }
}
