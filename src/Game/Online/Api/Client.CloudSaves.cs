using Mirevale.Data.Records;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Levels;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Connection;
using Mirevale.Progression.Campaign;

namespace Mirevale.Online.Api;

/// <summary>Uploads the player's save to the server. Not used with the player's own server, which would only store it on the same disk.</summary>
public partial class Client
{
    const float FirstPushDelay = 3,   // seconds after returning to the menu
        UploadTimeout = 60,   // seconds
        LogOutTimeout = 10,   // seconds
        QuitTimeout = 3;   // seconds

    CloudSaveState _cloudSaveState;
    bool _wasInMenu;
    double _nextPushTime;   // real time; the server rejects earlier uploads

    /// <summary>Whether the game has checked for a different cloud save since the player logged in. Uploading any earlier could overwrite that save.</summary>
    bool _hasCheckedCloudSave;

    /// <summary>Identifies the latest cloud save on the server. Null if there is none.</summary>
    DateTime? _cloudSaveTime;

    /// <summary>Whether another save may replace the current one as soon as the player is idle in the menu.</summary>
    public bool IsPullingCloudSave => _cloudSaveState == CloudSaveState.Pulling;

    bool UsesCloudSaves => IsFullAccount && !ServerChoice.IsOwnServer;

    /// <summary>Whether the player is in the menu with nothing open but the level list.</summary>
    bool IsIdleInMenu => Game.IsMenu && !Game.IsChangingScene && !CampaignManager.inst.MapIsShown && _loginTask.IsCompleted && ScreenManager.inst.HasNoScreensExcept<LevelsPanel>();

    static float SyncInterval => (float)Math.Max(Game.IsMenu ? 0 : ServerConfig.CloudSave.SyncInterval.TotalSeconds, MinSyncInterval);

    /// <summary>Uploads the latest progress before the player signs out. Takes up to ten seconds.</summary>
    /// <returns>Whether the player can sign out without losing any progress.</returns>
    public async Task<bool> PushSaveBeforeLogOut()
    {
        await _loginTask;   // signing out during a login would leave that login without a token
        if (UsesCloudSaves)
            await MapManager.inst.SaveAllEdits();
        using (ShowBusyIf("OverlayText.SavingProgress", UsesCloudSaves))
            await PushFinalSave().CompletesWithin(LogOutTimeout);
        return ServerChoice.IsOwnServer || !ConflictingSave.CurrentSaveHasProgress || await IsSaveInCloud();
    }

    /// <summary>Uploads the latest progress before the game closes or switches servers, so the player can continue on another computer. Fails silently because the next session tries again.</summary>
    public async Task PushSaveBeforeQuit()
    {
        if (!UsesCloudSaves || !InternetChecker.Inst.IsConnected.Value)
            return;
        using (ShowBusyIf("OverlayText.SavingProgress", condition: true))
            await PushFinalSave().CompletesWithin(QuitTimeout);
    }

    /// <summary>Ends the session. The save stays on this computer until another save replaces it.</summary>
    public void LogOut()
    {
        ClearJwt();
        IsLoggedIn.Value = false;
        Prefs.Save();
    }

    void TickCloudSaves()
    {
        if (Game.Data.Meta.LastCloudSaveHash == SaveHash.Pending)
            Game.Data.Meta.LastCloudSaveHash = SaveHash.ComputeForCurrentProgress();
        if (_wasInMenu != Game.IsMenu)
        {
            _wasInMenu = Game.IsMenu;
            _cloudSavePushTimer.Set(_wasInMenu ? FirstPushDelay : SyncInterval, useUnscaledTime: true);
        }
        _cloudSavePushTimer.Poll();
    }

    /// <summary>Syncs the cloud save when the timer fires. Restarts the timer first, so it keeps running even if the upload fails.</summary>
    void OnCloudSavePushTimer()
    {
        float timeLeft = (float)(_nextPushTime - Clock.Uptime);
        _cloudSavePushTimer.Set(timeLeft > 0 ? timeLeft : SyncInterval, useUnscaledTime: true);
        if (timeLeft <= 0 && _cloudSaveState == CloudSaveState.None && UsesCloudSaves)
            (_hasCheckedCloudSave ? TryPushCloudSave(isLast: false) : TryPullCloudSave(isUserInitiated: false)).Forget();
    }

    /// <summary>Returns whether the cloud has all of the player's progress, as far as the game knows.</summary>
    async Task<bool> IsSaveInCloud()
    {
        Game.DataManager.Save();
        return Game.Data.Meta.LastCloudSaveTime is { } time && (time == _cloudSaveTime || !_hasCheckedCloudSave) && await SaveHash.ComputeForSavedFile() == Game.Data.Meta.LastCloudSaveHash;
    }

    async Task PushFinalSave()
    {
        await After.True(() => _cloudSaveState != CloudSaveState.Pushing);
        if (_cloudSaveState == CloudSaveState.None && UsesCloudSaves && _hasCheckedCloudSave)
            await TryPushCloudSave(isLast: true);
    }

    async Task TryPushCloudSave(bool isLast)
    {
        _cloudSaveState = CloudSaveState.Pushing;
        try
        {
            await PushSave(Game.Data.Meta, isLast);
        }
        catch (Exception e)
        {
            _log.Error($"CloudSave push exception! {e}");
            _hasCheckedCloudSave = false;   // the upload may have succeeded despite the error, so check again
            CloudSaveIndicator.Show(CloudSaveIndicatorState.SyncOut_Failed);
        }
        finally
        {
            _cloudSaveState = CloudSaveState.None;
        }
        if (!_hasCheckedCloudSave && !isLast)
            await TryPullCloudSave(isUserInitiated: false);
    }

    /// <param name="meta">The current save's metadata. Used to detect whether the player has switched to another save during the upload.</param>
    async Task PushSave(MetaData meta, bool isLast)
    {
        if (await IsSaveInCloud())
            return;
        await ConflictingSave.MarkCurrentSave();
        string latestMark = meta.Marks[^1];
        byte[] package = await Game.DataManager.PackGameDataToZipFromFiles(new() { WriteMaps = true });
        if (!UsesCloudSaves)
            return;   // the player has signed out in the meantime
        Response<CloudSavePushResponse> response = await PushCloudSave(new() { BuildsOn = _cloudSaveTime, IsLast = isLast });
        if (response.Value is { Type: CloudSavePushResponse.Outcome.Cooldown })
            return;   // the last session uploaded a save only moments ago, so wait for the next push
        if (response.Value is not { Type: CloudSavePushResponse.Outcome.Success, SaveTime: { } time } result)
        {
            _hasCheckedCloudSave = response.Value?.Type != CloudSavePushResponse.Outcome.Outdated;
            if (response.ResponseSuccess && _hasCheckedCloudSave)
                _log.Error($"Failed to request CloudSave sync from server: CloudSavePushResponse.Response.Type='{response.Value!.Type}'!");
            CloudSaveIndicator.Show(CloudSaveIndicatorState.SyncOut_Failed);
            return;
        }
        if (!Game.IsInitialized || Game.Data.Meta != meta)
            return;
        CloudSaveIndicator.Show(CloudSaveIndicatorState.SyncIn);
        _nextPushTime = Clock.Uptime + MinSyncInterval;
        await UploadPackage(package, result.PresignUploadUrl!);
        _log.Info("CloudSave upload completed successfully!");
        CloudSaveIndicator.Show(CloudSaveIndicatorState.SyncOut_Success);
        _cloudSaveTime = time;
        if (meta.Marks[^1] == latestMark)
            meta.LastCloudSaveTime = time;
    }

    /// <summary>Uploads the save to a presigned URL, which doesn't require a session.</summary>
    static async Task UploadPackage(byte[] package, string address)
    {
        WebResponse result = await Web.Send(new() { Method = "PUT", Address = address, Headers = { ["Content-Type"] = "application/zip" }, Body = package, TimeoutSeconds = UploadTimeout });
        if (result.Status is 0 or >= 400)
            throw new IOException($"{result.Status} {result.Error}");
    }
}
