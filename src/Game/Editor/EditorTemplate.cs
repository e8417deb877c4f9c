using Mirevale.Core.Modes;
using Mirevale.Editor.View;
using Mirevale.Maps;

namespace Mirevale.Editor;

static class EditorTemplate
{
    /// <summary>The whole editor, less the map.</summary>
    [Template("Editor/Editor")]
    static SceneObject Build()
    {
        var camera = new Camera();
        var view = new MapEditorCamera { Camera = camera };
        var ui = new MapEditorUI { PlayButton = Make.Button("MapEditor.Play", Paint.Sun, "play"), UndoButton = Make.IconButton("turn-left"), RedoButton = Make.IconButton("turn-right"), SaveButton = Make.IconButton("check") };
        var map = new Map();
        var grid = new WorldGrid { meshRend = new(), targetCamera = camera };
        var editor = new MapEditor { Map = map, Camera = view, UI = ui, grid = grid };
        ui.SpawnButtons = Make.Row();
        return new("Editor")
        {
            new GM_Editor { gameModeType = GameModeType.Editor, mapEditor = editor }, editor, map,
            new SceneObject("view") { camera, view, new SceneObject("grid") { grid, grid.meshRend } },
            new SceneObject("interface")
            {
                new Canvas(), ui,
                Make.Corner(Spot.TopLeft, ui.UndoButton, ui.RedoButton, ui.SaveButton),
                Make.Corner(Spot.BottomLeft, ui.SpawnButtons),
                Make.Corner(Spot.BottomRight, ui.PlayButton),
            },
        };
    }
}
