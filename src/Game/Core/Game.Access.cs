using Mirevale.Data.Content;

namespace Mirevale.Core;

/// <summary>The root of the game, and the way from any class to what is shared by all.</summary>
public partial class Game
{
    /// <summary>The game configuration in force.</summary>
    public static string GameConfigId = "prod";

    public static ContentManager contentManager;

    public static IRemoteConfigsProvider RemoteConfigs;

    public static string Version => App.Version;

    public static T Config<T>() where T : class, new() => RemoteConfigs.Get<T>();

    /// <summary>Raised just before the next scene loads.</summary>
    public static event Action? OnBeforeSceneLoading;

    internal static void AnnounceSceneChange() => OnBeforeSceneLoading?.Invoke();
}
