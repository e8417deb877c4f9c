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
    /// <summary>Neither in the start nor in another reset, nor while a map is taken in: half of it would come to the next player.</summary>
    static After ReadyForReset => After.True(static () => IsInitialized && !MapManager.inst.IsImporting);

    /// <summary>What a new player has.</summary>
    public static DataContainer_Game NewSave() => JsonUtils.Serializer.ToObject<DataContainer_Game>(DataManager.LoadDefaults(DataController))!;

    /// <summary>Starts the game anew with another save. The former one is kept. The device stays known, and a finished tutorial finished.</summary>
    /// <param name="maps">Those that come with it, by their paths in the save.</param>
    /// <param name="deleteAccount">No save of the present player is kept, nor those that were kept before. Other players' are.</param>
    /// <param name="parkCurrentSave">The present save isn't given up: its player will go on with it here.</param>
    /// <returns>False if it can't be written. Then the game goes on as it is.</returns>
    public async Task<bool> ResetGameFromSave(DataContainer_Game data, bool removeMaps, bool keepClientAuthState, IReadOnlyDictionary<string, byte[]>? maps = null, bool deleteAccount = false, bool parkCurrentSave = false)
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await ReadyForReset;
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

    /// <summary>For another player, or for this one if he starts over at home. On a friend's server the present save waits here until its player signs in again. The settings belong to the device, and stay.</summary>
    /// <returns>As above.</returns>
    public async Task<bool> BeginNewGame(bool keepClientAuthState)
    {
        await ConflictingSave.MarkCurrent();
        DataContainer_Game save = NewSave();
        save.Settings = Data.Settings;
        return await ResetGameFromSave(save, removeMaps: true, keepClientAuthState, parkCurrentSave: !ServerChoice.IsOwn);
    }

    /// <summary>With the same save: for what is chosen at the start.</summary>
    public async Task Restart()
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await ReadyForReset;
        DataManager.Save();
        DisposeOnReset();
        await Reboot();
    }

    async Task<bool> ReplaceSave(DataContainer_Game data, IReadOnlyDictionary<string, byte[]>? maps, Predicate<byte[]>? isDeleted, bool parkCurrentSave)
    {
        (DataContainer_Game old, MetaData meta) = (Data, Data.Meta);
        DataManager.Save();
        if (!parkCurrentSave)
            old.Meta = new();   // whoever brings it back goes on from it, whatever the cloud has by then
        byte[] previousSave = DataManager.ToFile(DataController);
        IsInitialized = false;
        DataController.SetModel(data);
        byte[] progress = DataManager.ToFile(DataController);
        try
        {
            await Worker.Run(() => SaveFolder.Replace(progress, maps, previousSave, parkCurrentSave ? SaveFolder.Waiting : SaveFolder.Kept, isDeleted));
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

    static Predicate<byte[]> SaveBelongsTo(PlayerData player) => progress => DataManager.ReadModel(progress)?.Player.IsSameAs(player) == true;

    /// <summary>From here on the old run neither works nor saves.</summary>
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
        Prefs.DeleteAll(except: [TutorialCompletedKey, BootstrapManager.LanguageKey, Magnet.Key, DeviceGuid.Key, DeviceSecret.Key, .. ServerChoice.Keys, .. ParkedSessions.Keys, RemoteConfigOverrides.CacheKey, .. keptSessionKeys]);
        Prefs.Save();
    }

    /// <summary>Without any object, and without all that was read from content files.</summary>
    static async Task Reboot()
    {
        gameMode = null;
        BootstrapManager.DestroyAllObjectsEverywhere();
        await Scenes.Unload(CurrentSceneName);
        await After.FrameEnd;
        Clock.Reset();
        Assets.ForgetData();
        DataAssetWithID.ForgetAll();
        SingletonHolder.OnGameReset();
        GameSystem.Forget();
        (Backend, RemoteConfigs) = (null, null!);
        await BootstrapManager.OnBeforeSceneLoad();
    }
}
