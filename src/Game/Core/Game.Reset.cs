using Mirevale.Core.Startup;
using Mirevale.Core.Storage;
using Mirevale.Data.Content;
using Mirevale.Data.Saving;
using Mirevale.Online.Api;
using Mirevale.Online.Reach;

namespace Mirevale.Core;

public partial class Game
{
    /// <summary>Starts the game anew with the given progress. The device stays known, and a finished tutorial finished.</summary>
    public async Task ResetGameFromSave(DataContainer_Game data, bool removeMaps, bool keepClientAuthState)
    {
        overlayUI.EnableOverlayTextScreen(true, MFormat.Localize("Overlay.Loading"));
        await After.RealSeconds(0.1);
        await After.True(static () => IsInitialized);   // neither into the start nor into another reset
        if (!await Replace(data))
        {
            overlayUI.EnableOverlayTextScreen(false, null);
            return;
        }
        DisposeOnReset();
        DataManager.Delete(TempDataController);
        NotificationManager.CancelAllScheduled();
        ForgetPreferences(keepClientAuthState);
        if (removeMaps)
            MapManager.RemoveAndClearAllMapsFiles();
        await DestroyEverything();
        await BootstrapManager.OnBeforeSceneLoad();
    }

    /// <summary>
    /// Nothing may be deleted before the new progress is written. If that fails, the game goes on with the old.
    /// The second save makes the back-up new as well.
    /// </summary>
    static async Task<bool> Replace(DataContainer_Game data)
    {
        DataContainer_Game old = Data;
        IsInitialized = false;
        DataController.SetModel(data);
        if (await DataManager.Save(DataController, null) && await DataManager.Save(DataController, null))
            return true;
        DataController.SetModel(old);
        IsInitialized = true;
        return false;
    }

    /// <summary>From here on the old run neither works nor saves.</summary>
    void DisposeOnReset()
    {
        IsInitialized = false;
        Scenes.ActiveChanged -= OnActiveSceneChanged;
        OnBeforeSceneLoading = null;
        Tasks.DropAll();
        (_wantedScene, _isStartingMode) = (null, false);
    }

    static void ForgetPreferences(bool keepClientAuthState)
    {
        Prefs.DeleteAll(but: [TutorialCompletedKey, DeviceGuid.Key, .. ParkedSessions.Keys, .. keepClientAuthState ? ApiClient.SessionKeys : []]);
        Prefs.Save();
    }

    /// <summary>All objects, and all that was read from content files.</summary>
    static async Task DestroyEverything()
    {
        gameMode = null;
        BootstrapManager.DestroyAllObjectsEverywhere();
        await Scenes.Unload(CurrentSceneName);
        await After.FrameEnd;
        Clock.Reset();
        Assets.Forget();
        DataAssetWithID.ForgetAll();
        SingletonHolder.OnGameReset();
    }
}
