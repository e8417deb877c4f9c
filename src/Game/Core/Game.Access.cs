namespace Mirevale.Core;

/// <summary>The root of the game, and the way from any class to what is shared by all.</summary>
public partial class Game
{
    /// <summary>The game configuration in force.</summary>
    public static string GameConfigId = "prod";

    public static string Version => App.Version;

    /// <summary>Raised just before the next scene loads.</summary>
    public static event Action? OnBeforeSceneLoading;

    internal static void AnnounceSceneChange() => OnBeforeSceneLoading?.Invoke();
}
