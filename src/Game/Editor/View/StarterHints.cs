using Mirevale.Ui.Layout;

namespace Mirevale.Editor.View;

/// <summary>Explains the first steps in a new map. Each hint disappears once the player has followed it.</summary>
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

    /// <param name="offset">The offset from the top edge of the element the hint points to.</param>
    /// <param name="portraitOffset">Replaces <paramref name="offset"/> in portrait.</param>
    internal static SceneObject Build(string key, Vector2 offset, Vector2 portraitOffset)
    {
        Label text = UiKit.Caption(key);
        text.Color = Palette.Ink;
        return new("hint", active: false)
        {
            CreateRect(offset), new PortraitRect(CreateRect(portraitOffset)), UiKit.PanelImage("notice"), new UiGroup { BlocksPointer = false }, new Row { Padding = new(24, 6, 24, 0), Align = Anchor.Center }, new FitContent { Width = true, Height = false }, text.Object,
        };

        static UiRect CreateRect(Vector2 offset)
        {
            UiRect rect = UiRect.At(Anchor.Top, new(0, Height), offset).Floating();
            rect.Pivot = Anchor.Bottom;
            return rect;
        }
    }
}
