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
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;
using Mirevale.Services.Analytics;

namespace Mirevale.Core;

public partial class Game
{
    /// <summary>Completes once no startup, reset or map import is in progress. Otherwise, a half-imported map could end up in the next player's save.</summary>
    static After WhenReadyForReset => After.True(static () => IsInitialized && !MapManager.inst.IsImporting);

    /// <summary>Creates the save a new player starts with.</summary>
    public static DataContainer_Game CreateNewSave() => JsonUtils.Serializer.ToObject<DataContainer_Game>(DataManager.LoadDefaults(DataController))!;

    /// <summary>Restarts the game with a different save and keeps the current one as a backup. Preserves the device ID and whether the tutorial has been completed.</summary>
    /// <param name="maps">The new save's map files, keyed by their path within the save.</param>
    /// <param name="deleteAccount">Whether to delete all of the current player's saves instead of keeping them as backups.</param>
    /// <param name="parkCurrentSave">Whether the current player will return to their save later.</param>
    /// <returns>False if the new save couldn't be written, in which case the game continues unchanged.</returns>
    public async Task<bool> ResetGameFromSave(DataContainer_Game data, bool removeMaps, bool keepClientAuthState, IReadOnlyDictionary<string, byte[]>? maps = null, bool deleteAccount = false, bool parkCurrentSave = false)
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await WhenReadyForReset;
        if (!await ReplaceSave(data, removeMaps ? maps ?? new Dictionary<string, byte[]>() : null, deleteAccount ? SaveBelongsTo(Data.Player) : null, parkCurrentSave))
        {
            overlayUI.EnableOverlayTextScreen(false, null);
            return false;
        }
        DisposeOnReset();
        NotificationManager.CancelAllScheduled();
        DeletePreferences(keepClientAuthState);
        await Reboot();
        return true;
    }

    /// <summary>Restarts the game for a new player with the same settings. On a friend's server, sets the current save aside so that its player can return to it.</summary>
    /// <returns>False if the new save couldn't be written, in which case the game continues unchanged.</returns>
    public async Task<bool> BeginNewGame(bool keepClientAuthState)
    {
        await ConflictingSave.MarkCurrentSave();
        DataContainer_Game save = CreateNewSave();
        save.Settings = Data.Settings;
        return await ResetGameFromSave(save, removeMaps: true, keepClientAuthState, parkCurrentSave: !ServerChoice.IsOwnServer);
    }

    /// <summary>Restarts the game with the same save to apply changes that only take effect at startup.</summary>
    public async Task Restart()
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await WhenReadyForReset;
        DataManager.Save();
        DisposeOnReset();
        await Reboot();
    }

    async Task<bool> ReplaceSave(DataContainer_Game data, IReadOnlyDictionary<string, byte[]>? maps, Predicate<byte[]>? shouldDelete, bool parkCurrentSave)
    {
        (DataContainer_Game currentSave, MetaData currentMeta) = (Data, Data.Meta);
        DataManager.Save();
        if (!parkCurrentSave)
            currentSave.Meta = new();   // if this save is ever restored, a newer save in the cloud mustn't replace it
        byte[] previousSave = DataManager.ToFileBytes(DataController);
        IsInitialized = false;
        DataController.SetModel(data);
        byte[] progress = DataManager.ToFileBytes(DataController);
        try
        {
            await Worker.Run(() => SaveFolder.ReplaceCurrent(progress, maps, previousSave, parkCurrentSave ? SaveFolder.Waiting : SaveFolder.Kept, shouldDelete));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error($"Can't replace the save, so the current game continues: {e.Message}");
            DataController.SetModel(currentSave);
            currentSave.Meta = currentMeta;
            IsInitialized = true;
            return false;
        }
    }

    static Predicate<byte[]> SaveBelongsTo(PlayerData player) => progress => DataManager.ReadModel(progress)?.Player.IsSamePlayerAs(player) == true;

    /// <summary>Stops the current game from updating or saving.</summary>
    void DisposeOnReset()
    {
        IsInitialized = false;
        Scenes.ActiveChanged -= OnActiveSceneChanged;
        OnBeforeSceneLoading = null;
        Tasks.CancelWaits();
        network.OnBeforeGameReset();
        (_requestedScene, _isStartingMode) = (null, false);
    }

    static void DeletePreferences(bool keepClientAuthState)
    {
        string[] keptSessionKeys = keepClientAuthState ? [.. ApiClient.SessionKeys, LoginController_Email.LastAddressKey] : [];
        Prefs.DeleteAll(except: [TutorialCompletedKey, BootstrapManager.LanguageKey, EditorMagnet.PrefsKey, DeviceGuid.Key, DeviceSecret.Key, .. ServerChoice.Keys, .. ParkedSessions.Keys, RemoteConfigOverrides.CacheKey, .. keptSessionKeys]);
        Prefs.Save();
    }

    /// <summary>Destroys all objects, discards all loaded content and starts the game again.</summary>
    static async Task Reboot()
    {
        gameMode = null;
        BootstrapManager.DestroyAllObjectsEverywhere();
        await Scenes.Unload(CurrentSceneName);
        await After.FrameEnd;
        Clock.Reset();
        Assets.ClearDataCache();
        DataAssetWithID.UnregisterAll();
        SingletonHolder.OnGameReset();
        GameSystem.ResetStatics();
        (Backend, RemoteConfigs) = (null, null!);
        await BootstrapManager.OnBeforeSceneLoad();
    }
}
