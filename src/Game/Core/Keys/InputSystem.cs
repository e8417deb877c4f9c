namespace Mirevale.Core.Keys;

/// <summary>Reads the keys assigned to actions.</summary>
public class InputSystem : Component
{
    public const double DeliberatePause = 0.4;   // seconds, real time; longer than the pauses of players hammering on a key

    const double ReactionTime = 2;   // seconds, real time; enough to notice something new on the screen

    public static InputSystem? Instance;

    public SO_InputBindings? InputBindings;   // loads the default ones if none are set

    public void Init()
    {
        Instance = this;
        InputBindings ??= Assets.All<SO_InputBindings>("Input")[0];
    }

    public static bool GetKey(InputAction action) => Input.Held(KeyOf(action));

    public static bool GetKeyDown(InputAction action) => Input.Pressed(KeyOf(action));

    public static bool GetKeyUp(InputAction action) => Input.Released(KeyOf(action));

    /// <summary>Whether the player paused before the last key press. Otherwise, they may still be hammering on keys from the level.</summary>
    public static bool IsDeliberatePress => Input.IdleBeforePress > DeliberatePause;

    /// <summary>Returns whether the last key press was meant for something that appeared at the given time. After a while, this includes players who are still hammering on keys.</summary>
    public static bool IsDeliberatePressFor(double shownTime) => IsDeliberatePress || Clock.RealNow > shownTime + ReactionTime;

    /// <summary>Waits until no key has been pressed for a while, in seconds (real time).</summary>
    public static After IdleFor(double seconds)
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

    /// <summary>Returns the label on the action's key.</summary>
    public static string KeyNameOf(InputAction action) => KeyOf(action) switch
    {
        var key and (Key.Space or Key.Escape) => MFormat.Localize($"Key.{key}"),
        var key and >= Key.Right and <= Key.Up => $"{"→←↓↑"[key - Key.Right]}",
        var key and >= Key.D1 and <= Key.D0 => $"{key}"[1..],
        var key => App.KeyLabel(key)?.ToString() ?? $"{key}",
    };

    /// <summary>Returns None if the keys haven't been loaded yet.</summary>
    public static Key KeyOf(InputAction action) => Instance?.InputBindings?.GetKeyForAction(action) ?? Key.None;
}
