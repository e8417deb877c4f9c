namespace Mirevale.Core.DebugDrawing;

/// <summary>Draws debug shapes and text for a single frame, or longer with <see cref="DrawCommand.WithDuration"/>.</summary>
public static class MDraw
{
    const int MaxCommands = 2048;

    static readonly List<DrawCommand> Commands = [];
    static readonly DrawCommand Placeholder = new();

    public static bool IsEnabled;

    public static DrawCommand Box(DrawCommand_Box.BoxArgs args) => IsEnabled ? CreateCommand(new DrawCommand_Box(args)) : Placeholder;

    public static DrawCommand Box(Vector2 center, Vector2 size, float rotation, Color color, bool fill = false) =>
        Box(new() { center = center, size = size, rotation = rotation, color = color, fill = fill, diagonal = false });

    public static DrawCommand Circle(DrawCommand_Circle.CircleArgs args) => IsEnabled ? CreateCommand(new DrawCommand_Circle(args)) : Placeholder;

    public static DrawCommand Circle(Vector2 center, float radius, Color color, bool fill = false) =>
        Circle(new() { center = center, radius = radius, color = color, fill = fill });

    public static DrawCommand Capsule(DrawCommand_Capsule.CapsuleArgs args) => IsEnabled ? CreateCommand(new DrawCommand_Capsule(args)) : Placeholder;

    public static DrawCommand Polygon(DrawCommand_Polygon.PolygonArgs args) => IsEnabled ? CreateCommand(new DrawCommand_Polygon(args)) : Placeholder;

    public static DrawCommand Sprite(DrawCommand_Sprite.SpriteArgs args) => IsEnabled ? CreateCommand(new DrawCommand_Sprite(args)) : Placeholder;

    public static DrawCommand Line(Vector2 start, Vector2 end, Color color, bool arrowTip, float arrowTipSize = 0.1f) =>
        IsEnabled ? CreateCommand(new DrawCommand_Line(start, end, color, arrowTip, arrowTipSize)) : Placeholder;

    public static DrawCommand ThickLine(Vector2 start, Vector2 end, float width, Color color) =>
        Box((start + end) / 2, new(width, Vector2.Distance(start, end)), Geometry.AngleOf(end - start) - 90, color, fill: true);

    public static DrawCommand Text(string? text, Vector2 center, Color color, float size, bool drawBackground) =>
        IsEnabled ? CreateCommand(new DrawCommand_Text(text, center, color, size, drawBackground)) : Placeholder;

    /// <summary>Draws text in the window. Positions are in pixels from the bottom left corner.</summary>
    public static DrawCommand TextGUI(string? text, Vector2 center, Color color, float size, bool drawBackground) =>
        Text(text, center, color, size, drawBackground).WithQueue(DebugDrawQueue.GUI);

    /// <summary>Draws a rectangle in the window, in pixels from the bottom left corner.</summary>
    public static DrawCommand RectGUI(Box rect, Color color, bool fill) =>
        Box(rect.Center, rect.Size, 0, color, fill).WithQueue(DebugDrawQueue.GUI);

    /// <summary>Queues a command, unless the queue is full. Returns it for chaining.</summary>
    public static DrawCommand CreateCommand(DrawCommand command)
    {
        if (!IsEnabled)
            return Placeholder;
        if (Commands.Count < MaxCommands)
            Commands.Add(command);
        return command;
    }

    static void Draw()
    {
        if (!IsEnabled)
            return;
        foreach (DrawCommand command in Commands)
            command.Draw(command.queue == DebugDrawQueue.GUI ? DebugDraw.Screen : DebugDraw.World);
    }

    static void Tick() => Commands.RemoveAll(static command => (command.duration -= Clock.Delta) <= 0);

    /// <summary>Registers <see cref="Draw"/> before <see cref="Tick"/>, so every command is drawn at least once before it expires.</summary>
    [AtStart]
    static void Begin()
    {
        IsEnabled = App.IsDeveloperMode;
        Commands.Clear();
        Loop.AddCallback(FrameStep.Layout, Draw);
        Loop.AddCallback(FrameStep.Layout, Tick);
    }
}
