using Mirevale.Ui.Layout;

namespace Mirevale.Editor.View;

/// <summary>Says how to begin, in a map that was never edited before. Each hint goes with its first use.</summary>
public class StarterHints : Component
{
    const float Height = 52;

    public SceneObject PlaceObjectHint, PlayHint;

    public void Init(MapEditor editor)
    {
        MetaModel meta = editor.MapController.Model.Meta;
        PlaceObjectHint.Active = meta.LastEditDate == meta.CreationDate && !editor.MapController.IsDirty.Value;
        PlayHint.Active = PlaceObjectHint.Active && MapEditor.MapToLoadArgs!.SessionTime == 0;
    }

    /// <param name="shift">From the middle of the upper edge of what it speaks of.</param>
    /// <param name="upright">The same in an upright window.</param>
    internal static SceneObject Build(string key, Vector2 shift, Vector2 upright)
    {
        Label text = UiKit.Caption(key);
        text.Color = Palette.Ink;
        return new("hint", active: false)
        {
            Place(shift), new PortraitRect(Place(upright)), UiKit.PanelImage("notice"), new UiGroup { BlocksPointer = false }, new Row { Padding = new(24, 6, 24, 0), Align = Anchor.Center }, new FitContent { Width = true, Height = false }, text.Object,
        };

        static UiRect Place(Vector2 shift)
        {
            UiRect place = UiRect.At(Anchor.Top, new(0, Height), shift).Floating();
            place.Pivot = Anchor.Bottom;
            return place;
        }
    }
}
