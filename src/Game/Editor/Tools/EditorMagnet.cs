namespace Mirevale.Editor.Tools;

/// <summary>Snaps objects to round values when they are moved, scaled or rotated, so blocks fit together without gaps. Holding Alt temporarily toggles the magnet.</summary>
static class EditorMagnet
{
    internal const string PrefsKey = "MapEditor_Magnet";
    const float AngleStep = 15;   // degrees
    public const float PositionStep = 0.5f;   // metres

    public static bool IsEnabled
    {
        get => Prefs.Int(PrefsKey, 1) == 1;
        set => Prefs.Set(PrefsKey, value ? 1 : 0);
    }

    public static bool IsActive => IsEnabled != (Input.Held(Engine.Key.LeftAlt) || Input.Held(Engine.Key.RightAlt));

    public static float SnapPosition(float position) => IsActive ? Round(position, PositionStep) : position;

    public static Vector2 SnapPosition(Vector2 position) => new(SnapPosition(position.X), SnapPosition(position.Y));

    public static float SnapAngle(float angle) => IsActive ? Round(angle, AngleStep) : angle;

    static float Round(float value, float step) => MathF.Round(value / step) * step;
}
