namespace Mirevale.Core.Keys;

/// <summary>Knows the keys.</summary>
public class InputSystem : Component
{
    /// <summary>In real seconds: whoever hammers on a key or the mouse presses it again sooner.</summary>
    public const double DeliberatePause = 0.4;

    /// <summary>In real seconds, to see what is new on the screen.</summary>
    const double ReactionTime = 2;

    public static InputSystem? Instance;

    /// <summary>If none is set, the packaged ones.</summary>
    public SO_InputBindings? InputBindings;

    public void Init()
    {
        Instance = this;
        InputBindings ??= Assets.All<SO_InputBindings>("Input")[0];
    }

    public static bool GetKey(InputAction action) => Input.Held(KeyOf(action));

    public static bool GetKeyDown(InputAction action) => Input.Pressed(KeyOf(action));

    public static bool GetKeyUp(InputAction action) => Input.Released(KeyOf(action));

    /// <summary>He has paused before his last press. Whoever still hammers from the level doesn't mean what has come since.</summary>
    public static bool IsDeliberatePress => Input.IdleBeforePress > DeliberatePause;

    /// <summary>The same, or he has had the time to see what stands there since then: who hammers on is led on.</summary>
    public static bool IsDeliberatePressFor(double shownTime) => IsDeliberatePress || Clock.RealNow > shownTime + ReactionTime;

    /// <summary>Over once nothing has been pressed for so many real seconds.</summary>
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

    /// <summary>What stands on its key.</summary>
    public static string KeyNameOf(InputAction action) => KeyOf(action) switch
    {
        var key and (Key.Space or Key.Escape) => MFormat.Localize($"Key.{key}"),
        var key and >= Key.Right and <= Key.Up => $"{"→←↓↑"[key - Key.Right]}",
        var key and >= Key.D1 and <= Key.D0 => $"{key}"[1..],
        var key => App.KeyLabel(key)?.ToString() ?? $"{key}",
    };

    /// <summary>None until the game has its bindings.</summary>
    public static Key KeyOf(InputAction action) => Instance?.InputBindings?.GetKeyForAction(action) ?? Key.None;
}
