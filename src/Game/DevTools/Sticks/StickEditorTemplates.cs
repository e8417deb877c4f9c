using Mirevale.Core.Modes;
using Mirevale.Effects.Styles;
using Mirevale.Gameplay;

namespace Mirevale.DevTools.Sticks;

static class StickEditorTemplates
{
    const float ViewSize = 3.8f,   // half the view height, in metres
        PanelWidth = 360;   // interface units
    const int RoomHalfWidth = 20, WallHeight = 6,   // metres
        BackgroundSortingOrder = -500;

    static readonly (string Limb, Vector2 Position)[] LimbPositions =
    [
        ("head", new(0, 4.05f)), ("spine2", new(0, 3.55f)), ("spine1", new(0, 3.15f)), ("spine0", new(0, 2.85f)),
        ("rarm1", new(1, 3.8f)), ("rarm2", new(1, 3.25f)), ("larm1", new(-1, 3.8f)), ("larm2", new(-1, 3.25f)),
        ("rleg1", new(0.5f, 2.55f)), ("rleg2", new(0.5f, 1.65f)), ("rleg3", new(0.5f, 0.8f)), ("lleg1", new(-0.5f, 2.55f)), ("lleg2", new(-0.5f, 1.65f)), ("lleg3", new(-0.5f, 0.8f)),
    ];

    [Template("DevTools/Sticks/Editor")]
    static SceneObject CreateEditor()
    {
        var camera = new Camera { Size = ViewSize };
        var follower = new RunnerFollower();
        var mode = new GM_StickEditor
        {
            gameModeType = GameModeType.SkinEditor, UI = CreateUI(), Camera = camera, CameraPanAndZoom = new() { CameraMinSize = 1, CameraMaxSize = 14, PansByLeftButton = true, Bounds = new(new(-24, -4), new(30, 14)) },
            Follower = follower, ModelRoot = new("stand", position: new(2, 0)),
        };
        return new("Sticks")
        {
            mode, mode.CameraPanAndZoom,
            new SceneObject("companion") { follower, new SceneObject("view", position: new(0, 2.6f)) { camera }, CreateBoard(), mode.ModelRoot },
            new SceneObject("interface", active: false) { new Canvas(), mode.UI, mode.UI.RightPanel.Object, UiKit.Corner(Anchor.TopRight, mode.UI.MenuButton) },
        };
    }

    /// <summary>Builds a room 40 metres long. Marks on the floor show distances, and the panels on the wall are 3 metres high.</summary>
    [Template("DevTools/Sticks/Room")]
    static SceneObject CreateRoom()
    {
        var room = new SceneObject("room", layer: "ground")
        {
            new StyleManager { Style = Assets.Get<SO_Style>("Styles/Day")! },
            new Collider(Shape.Ground([new(-RoomHalfWidth, WallHeight), new(-RoomHalfWidth, 0), new(RoomHalfWidth, 0), new(RoomHalfWidth, WallHeight)], isClosed: false)),
            CreateArea("wall", new(new(-60, -20), new(60, 40)), BackgroundSortingOrder),
            CreateArea("floor", new(new(-RoomHalfWidth, -20), new(RoomHalfWidth, 0)), BackgroundSortingOrder + 3),
            CreateArea("rim", new(new(-RoomHalfWidth, -0.1f), new(RoomHalfWidth, 0)), BackgroundSortingOrder + 4),
            CreateArea("floor", new(new(-RoomHalfWidth - 1, -20), new(-RoomHalfWidth, WallHeight)), BackgroundSortingOrder + 5),
            CreateArea("floor", new(new(RoomHalfWidth, -20), new(RoomHalfWidth + 1, WallHeight)), BackgroundSortingOrder + 5),
        };
        for (int metre = -RoomHalfWidth; metre <= RoomHalfWidth; metre++)
            room.Add(CreateMark(new(metre, -0.4f), length: metre % 5 == 0 ? 0.4f : 0.2f));
        for (int metre = -RoomHalfWidth; metre < RoomHalfWidth; metre += 5)
            room.Add(CreateArea("panel", new(new(metre + 0.08f, 0), new(metre + 4.92f, 3)), BackgroundSortingOrder + 1));
        for (int metre = 5 - RoomHalfWidth; metre < RoomHalfWidth; metre += 5)
            room.Add(CreateNumber(metre));
        return room;
    }

    static SceneObject CreateNumber(int metre)
    {
        var number = new TextVisual { Text = $"{Math.Abs(metre)}", FontSize = 36, Bold = true, Order = BackgroundSortingOrder + 4 };
        return new("number", position: new(metre, -0.85f)) { number, new Stylized { Renderer = number, ColorId = "mark" } };
    }

    static SceneObject CreateArea(string color, Box box, int order)
    {
        var area = new MeshVisual { Mesh = LevelParts.CreateRectangle(box), Order = order };
        return new(color) { area, new Stylized { Renderer = area, ColorId = color } };
    }

    static SceneObject CreateMark(Vector2 position, float length)
    {
        SpriteVisual mark = LevelParts.CreatePicture("Stick/parts#capsule", BackgroundSortingOrder + 4);
        return new("mark", position, 90, new(length, 0.25f)) { mark, new Stylized { Renderer = mark, ColorId = "mark" } };
    }

    static SceneObject CreateBoard()
    {
        SpriteVisual ground = LevelParts.CreatePicture("UI/panel#tile", BackgroundSortingOrder + 10);
        (ground.Mode, ground.Size) = (SpriteMode.Sliced, new(3.4f, 5));
        var board = new SceneObject("board", position: new(-4.6f, 0)) { new SceneObject("ground", position: new(-1.7f, 5.2f)) { ground } };
        foreach ((string limb, Vector2 position) in LimbPositions)
            board.Add(new SceneObject(limb, position) { new StickEditorLimbPoint() });
        return board;
    }

    static StickEditorUI CreateUI()
    {
        var ui = new StickEditorUI
        {
            MenuButton = CreateToolButton("menu"), RightPanel = new(), Descriptions = new(), ErrorText = UiKit.Body(),
            CopyButton = CreateToolButton("copy"), RemoveButton = CreateToolButton("delete"), UndoButton = CreateToolButton("undo"), RedoButton = CreateToolButton("redo"),
            FromAnimation = CreateToggle(isOn: true), WorldSpace = CreateToggle(isOn: true), Mirror = CreateToggle(isOn: false),
        };
        ui.ErrorText.Color = Palette.Error;
        _ = new SceneObject("panel")
        {
            UiRect.Along(Anchor.Right, PanelWidth), ui.RightPanel, new Image { Color = Palette.Panel }, new Column { Padding = new(18, 24), Spacing = 16 },
            UiKit.Heading("StickEditor.Title").Sized(height: 56).Object,
            new SceneObject("descriptions") { ui.Descriptions, new Row { Spacing = 8, EqualWidths = true } },
            UiKit.Row(ui.FromAnimation, UiKit.Line("StickEditor.FromAnimation").Growing()),
            UiKit.Row(ui.WorldSpace, UiKit.Line("StickEditor.WorldSpace").Growing()),
            UiKit.Row(ui.Mirror, UiKit.Line("StickEditor.Mirror").Growing()),
            UiKit.CenteredRow(ui.UndoButton, ui.RedoButton, ui.CopyButton, ui.RemoveButton),
            ui.ErrorText.Object,
        };
        return ui;
    }

    static MButton CreateToolButton(string icon)
    {
        MButton button = UiKit.IconButton("close");
        button.Icon!.Sprite = Assets.Get<Sprite>("Maps/editor#" + icon);
        return button;
    }

    static Toggle CreateToggle(bool isOn)
    {
        Toggle toggle = UiKit.Toggle(40);
        toggle.IsOn = isOn;
        return toggle;
    }
}
