using Mirevale.Core.Modes;
using Mirevale.Effects.Styles;
using Mirevale.Gameplay;

namespace Mirevale.DevTools.Sticks;

/// <summary>What stands in the scene of described figures.</summary>
static class StickEditorTemplates
{
    const float ViewSize = 3.8f, PanelWidth = 360;
    const int HalfWay = 20, WallHeight = 6, Behind = -500;

    static readonly (string Limb, Vector2 Place)[] Points =
    [
        ("head", new(0, 4.05f)), ("spine2", new(0, 3.55f)), ("spine1", new(0, 3.15f)), ("spine0", new(0, 2.85f)),
        ("rarm1", new(1, 3.8f)), ("rarm2", new(1, 3.25f)), ("larm1", new(-1, 3.8f)), ("larm2", new(-1, 3.25f)),
        ("rleg1", new(0.5f, 2.55f)), ("rleg2", new(0.5f, 1.65f)), ("rleg3", new(0.5f, 0.8f)), ("lleg1", new(-0.5f, 2.55f)), ("lleg2", new(-0.5f, 1.65f)), ("lleg3", new(-0.5f, 0.8f)),
    ];

    [Template("DevTools/Sticks/Editor")]
    static SceneObject Editor()
    {
        var camera = new Camera { Size = ViewSize };
        var companion = new Companion();
        var mode = new GM_StickEditor
        {
            gameModeType = GameModeType.SkinEditor, UI = Interface(), Camera = camera, CameraPanAndZoom = new() { CameraMinSize = 1, CameraMaxSize = 14, PansByLeftButton = true, Bounds = new(new(-24, -4), new(30, 14)) },
            Companion = companion, Stand = new("stand", at: new(2, 0)),
        };
        return new("Sticks")
        {
            mode, mode.CameraPanAndZoom,
            new SceneObject("companion") { companion, new SceneObject("view", at: new(0, 2.6f)) { camera }, Board(), mode.Stand },
            new SceneObject("interface", active: false) { new Canvas(), mode.UI, mode.UI.RightPanel.Object, Make.Corner(Anchor.TopRight, mode.UI.MenuButton) },
        };
    }

    /// <summary>Forty metres to run, before a wall that shows how far and how high.</summary>
    [Template("DevTools/Sticks/Room")]
    static SceneObject Room()
    {
        var room = new SceneObject("room", layer: "ground")
        {
            new StyleManager { Style = Assets.Get<SO_Style>("Styles/Day")! },
            new Collider(Shape.Ground([new(-HalfWay, WallHeight), new(-HalfWay, 0), new(HalfWay, 0), new(HalfWay, WallHeight)], closed: false)),
            Area("wall", new(new(-60, -20), new(60, 40)), Behind),
            Area("floor", new(new(-HalfWay, -20), new(HalfWay, 0)), Behind + 3),
            Area("rim", new(new(-HalfWay, -0.1f), new(HalfWay, 0)), Behind + 4),
            Area("floor", new(new(-HalfWay - 1, -20), new(-HalfWay, WallHeight)), Behind + 5),
            Area("floor", new(new(HalfWay, -20), new(HalfWay + 1, WallHeight)), Behind + 5),
        };
        for (int metre = -HalfWay; metre <= HalfWay; metre++)
            room.Add(Mark(new(metre, -0.4f), length: metre % 5 == 0 ? 0.4f : 0.2f));
        for (int metre = -HalfWay; metre < HalfWay; metre += 5)
            room.Add(Area("panel", new(new(metre + 0.08f, 0), new(metre + 4.92f, 3)), Behind + 1));
        for (int metre = 5 - HalfWay; metre < HalfWay; metre += 5)
            room.Add(Number(metre));
        return room;
    }

    static SceneObject Number(int metre)
    {
        var number = new TextVisual { Text = $"{Math.Abs(metre)}", FontSize = 36, Bold = true, Order = Behind + 4 };
        return new("number", at: new(metre, -0.85f)) { number, new Stylized { Renderer = number, ColorId = "mark" } };
    }

    static SceneObject Area(string color, Box box, int order)
    {
        var area = new MeshVisual { Mesh = LevelParts.Rectangle(box), Order = order };
        return new(color) { area, new Stylized { Renderer = area, ColorId = color } };
    }

    static SceneObject Mark(Vector2 at, float length)
    {
        SpriteVisual mark = LevelParts.Picture("Stick/parts#capsule", Behind + 4);
        return new("mark", at, 90, new(length, 0.25f)) { mark, new Stylized { Renderer = mark, ColorId = "mark" } };
    }

    static SceneObject Board()
    {
        SpriteVisual ground = LevelParts.Picture("UI/panel#tile", Behind + 10);
        (ground.Mode, ground.Size) = (SpriteMode.Sliced, new(3.4f, 5));
        var board = new SceneObject("board", at: new(-4.6f, 0)) { new SceneObject("ground", at: new(-1.7f, 5.2f)) { ground } };
        foreach ((string limb, Vector2 place) in Points)
            board.Add(new SceneObject(limb, place) { new StickEditorLimbPoint() });
        return board;
    }

    static StickEditorUI Interface()
    {
        var ui = new StickEditorUI
        {
            MenuButton = Tool("menu"), RightPanel = new(), Descriptions = new(), Mistake = Make.Body(),
            CopyButton = Tool("copy"), RemoveButton = Tool("delete"), UndoButton = Tool("undo"), RedoButton = Tool("redo"),
            FromAnimation = Switch(on: true), WorldSpace = Switch(on: true), Mirror = Switch(on: false),
        };
        ui.Mistake.Color = Paint.Error;
        _ = new SceneObject("panel")
        {
            UiRect.Along(Anchor.Right, PanelWidth), ui.RightPanel, new Image { Color = Paint.Panel }, new Column { Padding = new(18, 24), Spacing = 16 },
            Make.Heading("StickEditor.Title").Sized(height: 56).Object,
            new SceneObject("descriptions") { ui.Descriptions, new Row { Spacing = 8, EqualWidths = true } },
            Make.Row(ui.FromAnimation, Make.Line("StickEditor.FromAnimation").Growing()),
            Make.Row(ui.WorldSpace, Make.Line("StickEditor.WorldSpace").Growing()),
            Make.Row(ui.Mirror, Make.Line("StickEditor.Mirror").Growing()),
            Make.Middle(ui.UndoButton, ui.RedoButton, ui.CopyButton, ui.RemoveButton),
            ui.Mistake.Object,
        };
        return ui;
    }

    static MButton Tool(string icon)
    {
        MButton button = Make.IconButton("close");
        button.Icon!.Sprite = Assets.Get<Sprite>("Maps/editor#" + icon);
        return button;
    }

    static Toggle Switch(bool on)
    {
        Toggle toggle = Make.Toggle(40);
        toggle.On = on;
        return toggle;
    }
}
