namespace Mirevale.Core.Keys;

/// <summary>Reads the keys assigned to actions.</summary>
public class InputSystem : Component
{
    public const double DeliberatePause = 0.4;   // seconds, real time; longer than the gaps when mashing keys
    const double ReactionTime = 2;   // seconds, real time; enough to notice something new on the screen

    public static InputSystem? Instance;
    public SO_InputBindings? InputBindings;   // loaded from content/Input by default

    public void Init()
    {
        Instance = this;
        InputBindings ??= Assets.All<SO_InputBindings>("Input")[0];
    }

    public static bool GetKey(InputAction action) => Input.Held(GetBoundKey(action));

    public static bool GetKeyDown(InputAction action) => Input.Pressed(GetBoundKey(action));

    public static bool GetKeyUp(InputAction action) => Input.Released(GetBoundKey(action));

    /// <summary>Whether the player paused before the latest press. If not, they may still be mashing keys from the level.</summary>
    public static bool IsDeliberatePress => Input.IdleTimeBeforePress > DeliberatePause;

    /// <summary>Returns whether the latest press was a response to something shown at the given time. After a while, even button mashing counts.</summary>
    public static bool IsDeliberatePressFor(double shownTime) => IsDeliberatePress || Clock.RealNow > shownTime + ReactionTime;

    /// <summary>Waits until nothing has been pressed for the given time, in seconds (real time).</summary>
    public static After WaitForIdle(double seconds)
    {
        double lastInputTime = Clock.RealNow;
        return After.True(() =>
        {
            if (Input.AnyPressed)
                lastInputTime = Clock.RealNow;
            return Clock.RealNow > lastInputTime + seconds;
        });
    }

    public static void RebindKey(InputAction action, Key key) => Instance!.InputBindings!.SetKeyForAction(action, key);

    /// <summary>Returns the name to display for the action's key, e.g. "Space" or "←".</summary>
    public static string GetKeyName(InputAction action) => GetBoundKey(action) switch
    {
        var key and (Key.Space or Key.Escape) => MFormat.Localize($"Key.{key}"),
        var key and >= Key.Right and <= Key.Up => $"{"→←↓↑"[key - Key.Right]}",
        var key and >= Key.D1 and <= Key.D0 => $"{key}"[1..],
        var key => App.GetKeyLabel(key)?.ToString() ?? $"{key}",
    };

    /// <summary>Returns the action's key, or None if the bindings haven't been loaded.</summary>
    public static Key GetBoundKey(InputAction action) => Instance?.InputBindings?.GetKeyForAction(action) ?? Key.None;
}
