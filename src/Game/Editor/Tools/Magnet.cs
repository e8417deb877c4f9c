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

    public static float Place(float at) => IsOn ? Round(at, Step) : at;

    public static Vector2 Place(Vector2 at) => new(Place(at.X), Place(at.Y));

    public static float Angle(float angle) => IsOn ? Round(angle, AngleStep) : angle;

    static float Round(float value, float step) => MathF.Round(value / step) * step;
}
