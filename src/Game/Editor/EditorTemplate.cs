using Mirevale.Core.Modes;
using Mirevale.Editor.Properties;
using Mirevale.Editor.Settings;
using Mirevale.Editor.Tools;
using Mirevale.Editor.View;
using Mirevale.Maps;
using Mirevale.Ui.Layout;

namespace Mirevale.Editor;

static class EditorTemplate
{
    const float PaletteHeight = 184, PlayButtonWidth = 220;

    /// <summary>Creates the whole editor, except for the map's objects.</summary>
    [Template("Editor/Editor")]
    static SceneObject Build()
    {
        var panAndZoom = new PanAndZoom();
        var camera = new MapEditorCamera { PanAndZoom = panAndZoom };
        var map = new Map();
        var grid = new WorldGrid { Camera = camera };
        MapEditorUI ui = CreateUI();
        panAndZoom.Handles = ui.SelectionArea.Object;
        camera.MaskImage = new() { Enabled = false, CatchesPointer = false };
        var mask = new SceneObject("mask") { UiRect.Fill(), camera.MaskImage };
        ui.PickModeGroup.Add(mask);
        mask.SiblingIndex = 0;
        var editor = new MapEditor
        {
            Map = map, Camera = camera, UI = ui, grid = grid, Autosave = new() { Map = map },
            SelectAudio = AudioInfoSO.Get("EditorSelect"), DeselectAudio = AudioInfoSO.Get("EditorDeselect"), PlaceAudio = AudioInfoSO.Get("EditorPlace"), RemoveAudio = AudioInfoSO.Get("EditorRemove"),
        };
        ScreenMusic music = ScreenMusic.Create("Editor");
        return new("Editor") { new GM_Editor { gameModeType = GameModeType.Editor, mapEditor = editor, Music = music }, editor, editor.Autosave, map, camera, panAndZoom, new SceneObject("grid") { grid }, ui.Object, music.Object };
    }

    static MapEditorUI CreateUI()
    {
        var ui = new MapEditorUI
        {
            MenuButton = EditorButtons.CreateIconButton("menu", static () => MFormat.FormatNameWithKey(MFormat.Localize("MapEditorMenu.Title"), MFormat.Localize("Key.Escape"))),
            SettingsButton = EditorButtons.CreateIconButton("settings", static () => MFormat.Localize("MapSettings.Title")),
            ScreenshotUI = MapEditorScreenshotUI.Build(),
            NameText = UiKit.Line(),
            UnsavedIndicator = new("unsaved", active: false) { new LayoutSize(12, 12), new Image { Sprite = Assets.Get<Sprite>("UI/panel#knob"), Color = Palette.Sun } },
            GroupTabContainer = new(),
            SpawnButtonsContainer = UiKit.HorizontalList(),
            SelectionArea = SelectionArea.Build(),
            EditEntityScreen = EditEntityScreen.Build(PaletteHeight),
            PickedObjectText = UiKit.Line(),
            ConfirmPickedObject = UiKit.Button("OK", Palette.Sun).Sized(width: 160),
            PaletteRect = UiRect.Along(Anchor.Bottom, PaletteHeight),
            Hints = new()
            {
                PlaceObjectHint = StarterHints.Build("MapEditor.Hint.Pull", new(60, 12), new(-60, 12)),   // next to the group names
                PlayHint = StarterHints.Build("MapEditor.Hint.Play", new(0, 16), new(0, 86)),   // in portrait, above the groups, which fill the whole width
            },
        };
        SceneObject namePanel = UiKit.Corner(Anchor.Top, CreateTextPanel(ui.NameText.Object, ui.UnsavedIndicator));
        namePanel.Add(new PortraitRect(UiRect.Fill(new Insets(24, 24, 24, 96))));   // in portrait, below the buttons, which fill the whole width
        ui.MainGroup = new("main")
        {
            UiRect.Fill(), namePanel, ui.SelectionArea.Object,
            ui.EditEntityScreen.Object,
            UiKit.Corner(Anchor.TopLeft, ui.MenuButton, EditorButtons.CreateCommandButton("undo", EditorCommand.Undo), EditorButtons.CreateCommandButton("redo", EditorCommand.Redo), CreateMagnetButton()),
            UiKit.Corner(Anchor.TopRight, ui.SettingsButton),
            new SceneObject("palette")
            {
                ui.PaletteRect, ui.Hints, ui.Hints.PlaceObjectHint, new Image { Color = Palette.Panel }, new Column(),
                new SceneObject("groups") { new LayoutSize(height: 60), new Image { Color = Palette.Raised }, new Row { Padding = new(20, 4) }, UiKit.Tabs(ui.GroupTabContainer, MapObjectGroupTab.Build).Object },
                new SceneObject("tiles") { new Row { Padding = new(20, 20, PlayButtonWidth + 40, 18), Stretches = true }, ((UiElement)ui.SpawnButtonsContainer).Object }.Growing(),
                new SceneObject("play") { UiRect.At(Anchor.BottomRight, new(PlayButtonWidth, 90), new(-20, 20)).Floating(), new Column(), CreatePlayButton().Object, ui.Hints.PlayHint },
            },
        };
        ui.PickModeGroup = new("pick mode", active: false) { UiRect.Fill(), UiKit.Corner(Anchor.Bottom, CreateTextPanel(ui.PickedObjectText.Object), ui.ConfirmPickedObject) };
        _ = new SceneObject("interface", active: false) { new Canvas(), ui, ui.MainGroup, ui.PickModeGroup, ui.ScreenshotUI.Object };
        return ui;
    }

    /// <summary>Creates a background that keeps text readable on any map.</summary>
    static SceneObject CreateTextPanel(params SceneObject[] parts)
    {
        var panel = new SceneObject("picked object") { UiKit.PanelImage("counter"), new Row { Spacing = 12, Padding = new(28, 0) }, new LayoutSize(height: 48) };
        Array.ForEach(parts, part => panel.Add(part));
        return panel;
    }

    static MButton CreateMagnetButton()
    {
        MButton button = EditorButtons.CreateIconButton("magnet", static () => MFormat.FormatNameWithKey(MFormat.Localize(EditorMagnet.IsEnabled ? "MapEditor.MagnetOn" : "MapEditor.MagnetOff"), "Alt")).AsSwitch();
        button.Object.Add(new MagnetToggle { Button = button });
        return button;
    }

    static MButton CreatePlayButton()
    {
        MButton button = UiKit.Button("EditorCommand.Play", icon: "play").Sized(height: 90);
        button.SetBackgroundColor(Palette.Sun);
        button.Text!.FontSize = 32;
        button.Text.Color = button.Icon!.Color = Palette.Ink;
        return EditorButtons.BindCommand(button, EditorCommand.Play);
    }
}
