using Mirevale.Core.Startup;
using Mirevale.Core.Storage;
using Mirevale.Data;
using Mirevale.Data.Content;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Editor.Tools;
using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Online.Api;
using Mirevale.Online.Reach;
using Mirevale.Online.SignIn;
using Mirevale.Services.Analytics;

namespace Mirevale.Core;

public partial class Game
{
    /// <summary>Neither in the start nor in another reset, nor while a map is taken in: half of it would come to the next player.</summary>
    static After AtRest => After.True(static () => IsInitialized && !MapManager.inst.IsImporting);

    /// <summary>What a new player has.</summary>
    public static DataContainer_Game NewSave() => JsonUtils.Serializer.ToObject<DataContainer_Game>(DataManager.LoadDefaults(DataController))!;

    /// <summary>Starts the game anew with another save. The former one is kept. The device stays known, and a finished tutorial finished.</summary>
    /// <param name="maps">Those that come with it, by their paths in the save.</param>
    /// <param name="deletesAccount">No save of the present player is kept, nor those that were kept before. Other players' are.</param>
    public async Task ResetGameFromSave(DataContainer_Game data, bool removeMaps, bool keepClientAuthState, IReadOnlyDictionary<string, byte[]>? maps = null, bool deletesAccount = false)
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await AtRest;
        if (!await Replace(data, removeMaps ? maps ?? new Dictionary<string, byte[]>() : null, deletesAccount ? IsOf(Data.Player.LatestModel!) : null))
        {
            overlayUI.EnableOverlayTextScreen(false, null);
            return;
        }
        DisposeOnReset();
        NotificationManager.CancelAllScheduled();
        ForgetPreferences(keepClientAuthState);
        await StartAnew();
    }

    /// <summary>With the same save: for what is chosen at the start.</summary>
    public async Task Restart()
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await AtRest;
        DataManager.Save();
        DisposeOnReset();
        await StartAnew();
    }

    /// <summary>If the new one can't be written, the game goes on with the old.</summary>
    async Task<bool> Replace(DataContainer_Game data, IReadOnlyDictionary<string, byte[]>? maps, Predicate<byte[]>? isDeleted)
    {
        (DataContainer_Game old, MetaData meta) = (Data, Data.Meta);
        old.Meta = new();   // whoever brings it back goes on from it, whatever the cloud has by then
        DataManager.Save();
        IsInitialized = false;
        DataController.SetModel(data);
        byte[] progress = DataManager.ToFile(DataController);
        try
        {
            await Worker.Run(() => SaveFolder.Replace(progress, maps, isDeleted));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error($"Can't save another game: {e.Message}");
            DataController.SetModel(old);
            old.Meta = meta;
            IsInitialized = true;
            return false;
        }
    }

    /// <summary>Numbers of players count from one on each server, so the moment in which he signed up tells the rest.</summary>
    static Predicate<byte[]> IsOf(PlayerModel player) => progress =>
        DataManager.ReadModel(progress)?.Player.LatestModel is { } other && other.Id == player.Id && other.CreatedAt == player.CreatedAt;

    /// <summary>From here on the old run neither works nor saves.</summary>
    void DisposeOnReset()
    {
        IsInitialized = false;
        Scenes.ActiveChanged -= OnActiveSceneChanged;
        OnBeforeSceneLoading = null;
        Tasks.DropAll();
        network.OnBeforeGameReset();
        (_wantedScene, _isStartingMode) = (null, false);
    }

    static void ForgetPreferences(bool keepClientAuthState)
    {
        string[] his = keepClientAuthState ? [.. ApiClient.SessionKeys, LoginController_Email.LastAddressKey] : [];
        Prefs.DeleteAll(but: [TutorialCompletedKey, BootstrapManager.LanguageKey, Magnet.Key, DeviceGuid.Key, DeviceSecret.Key, .. ServerChoice.Keys, .. ParkedSessions.Keys, LiveSettings.LastKey, .. his]);
        Prefs.Save();
    }

    /// <summary>Without any object, and without all that was read from content files.</summary>
    static async Task StartAnew()
    {
        gameMode = null;
        BootstrapManager.DestroyAllObjectsEverywhere();
        await Scenes.Unload(CurrentSceneName);
        await After.FrameEnd;
        Clock.Reset();
        Assets.Forget();
        DataAssetWithID.ForgetAll();
        SingletonHolder.OnGameReset();
        GameSystem.Forget();
        (Backend, RemoteConfigs) = (null, null!);
        await BootstrapManager.OnBeforeSceneLoad();
    }
}
