using Mirevale.Maps.Objects;

namespace Mirevale.Editor.View;

/// <summary>What lies over the map while it is edited.</summary>
public class MapEditorUI : Component
{
    public MButton PlayButton, UndoButton, RedoButton, SaveButton;
    public SceneObject SpawnButtons;

    public MapEditor Editor { get; private set; }

    public void Init(MapEditor editor)
    {
        Editor = editor;
        PlayButton.OnClickEvent += editor.StartPlayTest;
        UndoButton.OnClickEvent += editor.Undo;
        RedoButton.OnClickEvent += editor.Redo;
        SaveButton.OnClickEvent += () => editor.Save().Forget();
        foreach (SO_MapObjectInfo kind in Game.contentManager.MapObjectInfos.Where(static kind => kind.ShowInMapEditor).OrderBy(static kind => kind.Order))
        {
            MButton button = Make.IconButton("close", 76);
            button.Icon!.Sprite = kind.Icon;
            button.OnClickEvent += () => editor.Create(kind);
            SpawnButtons.Add(button.Object);
        }
    }
}
