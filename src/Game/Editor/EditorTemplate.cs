using Mirevale.Core.Modes;
using Mirevale.Editor.Tools;
using Mirevale.Editor.View;
using Mirevale.Maps;

namespace Mirevale.Editor;

static class EditorTemplate
{
    const float PaletteHeight = 184, PlayWidth = 220;

    /// <summary>The whole editor, less the map.</summary>
    [Template("Editor/Editor")]
    static SceneObject Build()
    {
        var zoom = new PanAndZoom();
        var view = new MapEditorCamera { PanAndZoom = zoom };
        var map = new Map();
        var grid = new WorldGrid { Camera = view };
        MapEditorUI ui = Interface();
        var editor = new MapEditor { Map = map, Camera = view, UI = ui, grid = grid };
        return new("Editor") { new GM_Editor { gameModeType = GameModeType.Editor, mapEditor = editor }, editor, map, view, zoom, new SceneObject("grid") { grid }, ui.Object };
    }

    static MapEditorUI Interface()
    {
        var ui = new MapEditorUI
        {
            MenuButton = Button("menu", EditorCommand.Back),
            NameText = Make.Line(),
            UnsavedMark = new("unsaved", active: false) { new LayoutSize(12, 12), new Image { Sprite = Assets.Get<Sprite>("UI/panel#knob"), Color = Paint.Sun } },
            GroupTabContainer = new(),
            SpawnButtonsContainer = Make.HorizontalList(),
            Palette = UiRect.Along(Spot.Bottom, PaletteHeight),
        };
        ui.MainGroup = new("main")
        {
            UiRect.Fill(),
            Make.Corner(Spot.TopLeft, ui.MenuButton, Command("undo", EditorCommand.Undo), Command("redo", EditorCommand.Redo)),
            Make.Corner(Spot.Top, new SceneObject("name") { Make.Plate("counter"), new Row { Spacing = 12, Padding = new(28, 0) }, new LayoutSize(height: 48), ui.NameText.Object, ui.UnsavedMark }),
            new SceneObject("palette")
            {
                ui.Palette, new Image { Color = Paint.Panel }, new Column(),
                new SceneObject("groups") { new LayoutSize(height: 60), new Image { Color = Paint.Raised }, new Row { Padding = new(20, 4) }, Make.Tabs(ui.GroupTabContainer, MapObjectGroupTab.Build).Object },
                new SceneObject("tiles") { new Row { Padding = new(20, 8, PlayWidth + 40, 22), Stretches = true }, ((Element)ui.SpawnButtonsContainer).Object }.Growing(),
                new SceneObject("play") { UiRect.At(Spot.BottomRight, new(PlayWidth, 90), new(-20, 20)).Floating(), new Column(), PlayButton().Object },
            },
        };
        _ = new SceneObject("interface") { new Canvas(), ui, ui.MainGroup, TipBubble.Build() };
        return ui;
    }

    static MButton PlayButton()
    {
        MButton button = Make.Button("EditorCommand.Play", icon: "play").Sized(height: 90);
        button.SetBackgroundColor(Paint.Sun);
        button.Text!.FontSize = 32;
        button.Text.Color = button.Icon!.Color = Paint.Ink;
        return Commanding(button, EditorCommand.Play);
    }

    static MButton Command(string icon, EditorCommand command) => Commanding(Button(icon, command), command);

    static MButton Commanding(MButton button, EditorCommand command)
    {
        button.Object.Add(new CommandButton { Button = button, Command = command });
        return button;
    }

    /// <summary>Named, with its key, while the mouse rests on it.</summary>
    static MButton Button(string icon, EditorCommand command)
    {
        MButton button = Make.IconButton("close");
        button.Icon!.Sprite = Assets.Get<Sprite>("UI/editor#" + icon);
        button.Object.Add(new Tip { Text = () => $"{MFormat.Localize($"EditorCommand.{command}")}  {EditorShortcuts.TextOf(command)}" });
        return button;
    }
}
