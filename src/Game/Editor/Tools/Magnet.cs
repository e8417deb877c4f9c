namespace Mirevale.Editor.Tools;

/// <summary>Pulls what is moved, scaled or turned to round places, so that blocks meet without a gap. Alt turns it round while it is held.</summary>
static class Magnet
{
    internal const string Key = "MapEditor_Magnet";
    const float AngleStep = 15;

    public const float Step = 0.5f;

    public static bool IsSwitchedOn
    {
        get => Prefs.Int(Key, 1) == 1;
        set => Prefs.Set(Key, value ? 1 : 0);
    }

    public static bool IsOn => IsSwitchedOn != (Input.Held(Engine.Key.LeftAlt) || Input.Held(Engine.Key.RightAlt));

    public static float SnapPosition(float position) => IsOn ? Round(position, Step) : position;

    public static Vector2 SnapPosition(Vector2 position) => new(SnapPosition(position.X), SnapPosition(position.Y));

    public static float SnapAngle(float angle) => IsOn ? Round(angle, AngleStep) : angle;

    static float Round(float value, float step) => MathF.Round(value / step) * step;
}
