using Mirevale.Data.Records;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Levels;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Connection;
using Mirevale.Progression.Campaign;

namespace Mirevale.Online.Api;

/// <summary>The player's save, kept on the server of somebody else. His own server would keep it on the same disk.</summary>
public partial class Client
{
    /// <summary>In seconds: after he has come to the menu, for a push, and for the last one before he logs out or quits.</summary>
    const float FirstPushDelay = 3, UploadTimeout = 60, LogOutTimeout = 10, QuitTimeout = 3;

    CloudSaveState _cloudSaveState;
    bool _isInMenu;

    /// <summary>On the real clock. The server refuses an earlier one.</summary>
    double _nextPushTime;

    /// <summary>The cloud's save was looked at since the login. Before that, a push could bury another one.</summary>
    bool _hasCheckedCloudSave;

    /// <summary>By which the server knows that one. Null if it has none.</summary>
    DateTime? _cloudSaveTime;

    /// <summary>Another save may take the place of the one that is played, once he has nothing open.</summary>
    public bool IsPullingCloudSave => _cloudSaveState == CloudSaveState.Pulling;

    bool HasCloudSave => IsFullAccount && !ServerChoice.IsOwn;

    /// <summary>He is in the menu, and has nothing open but the list of levels.</summary>
    bool IsIdleInMenu => Game.IsMenu && !Game.IsChangingScene && !CampaignManager.inst.MapIsShown && _login.IsCompleted && ScreenManager.inst.HasNoScreensExcept<LevelsPanel>();

    static float SyncInterval => (float)Math.Max(Game.IsMenu ? 0 : ServerConfig.CloudSave.SyncInterval.TotalSeconds, MinInterval);

    /// <summary>Before another player takes his place: what the cloud doesn't have yet is sent, for ten seconds at most.</summary>
    /// <returns>Whether all that he has won waits for him there.</returns>
    public async Task<bool> PushSaveBeforeLogOut()
    {
        await _login;   // or it would end in a session without a token
        if (HasCloudSave)
            await MapManager.inst.SaveAllEdits();
        using (Busy("OverlayText.SavingProgress", HasCloudSave))
            await PushFinalSave().Within(LogOutTimeout);
        return ServerChoice.IsOwn || !ConflictingSave.CurrentHasProgress || await IsInCloud();
    }

    /// <summary>Before the game ends or leaves the server, so that he can go on at another computer. If the server is away he hears nothing of it: the next start there sends it.</summary>
    public async Task PushSaveBeforeQuit()
    {
        if (!HasCloudSave || !InternetChecker.Inst.IsConnected.Value)
            return;
        using (Busy("OverlayText.SavingProgress", isShown: true))
            await PushFinalSave().Within(QuitTimeout);
    }

    /// <summary>His save stays here until another one is written.</summary>
    public void LogOut()
    {
        ClearJwt();
        IsLoggedIn.Value = false;
        Prefs.Save();
    }

    void TickCloudSaves()
    {
        if (Game.Data.Meta.LastCloudSaveHash == SaveHash.Pending)
            Game.Data.Meta.LastCloudSaveHash = SaveHash.ComputeUnsaved();
        if (_isInMenu != Game.IsMenu)
        {
            _isInMenu = Game.IsMenu;
            _cloudSavePushTimer.Set(_isInMenu ? FirstPushDelay : SyncInterval, useUnscaledTime: true);
        }
        _cloudSavePushTimer.Poll();
    }

    /// <summary>The timer goes on first, whatever comes of this push.</summary>
    void OnCloudSavePushTimer()
    {
        float timeLeft = (float)(_nextPushTime - Clock.RealNow);
        _cloudSavePushTimer.Set(timeLeft > 0 ? timeLeft : SyncInterval, useUnscaledTime: true);
        if (timeLeft <= 0 && _cloudSaveState == CloudSaveState.None && HasCloudSave)
            (_hasCheckedCloudSave ? TryPushCloudSave(isLast: false) : TryPullCloudSave(isUserInitiated: false)).Forget();
    }

    /// <summary>As far as the game knows.</summary>
    async Task<bool> IsInCloud()
    {
        Game.DataManager.Save();
        return Game.Data.Meta.LastCloudSaveTime is { } time && (time == _cloudSaveTime || !_hasCheckedCloudSave) && await SaveHash.ComputeSaved() == Game.Data.Meta.LastCloudSaveHash;
    }

    async Task PushFinalSave()
    {
        await After.True(() => _cloudSaveState != CloudSaveState.Pushing);
        if (_cloudSaveState == CloudSaveState.None && HasCloudSave && _hasCheckedCloudSave)
            await TryPushCloudSave(isLast: true);
    }

    async Task TryPushCloudSave(bool isLast)
    {
        _cloudSaveState = CloudSaveState.Pushing;
        try
        {
            await Push(Game.Data.Meta, isLast);
        }
        catch (Exception e)
        {
            _log.Error($"CloudSave push exception! {e}");
            _hasCheckedCloudSave = false;   // it may have arrived all the same
            CloudSaveIndicator.Show(CloudSaveIndicatorState.SyncOut_Failed);
        }
        finally
        {
            _cloudSaveState = CloudSaveState.None;
        }
        if (!_hasCheckedCloudSave && !isLast)
            await TryPullCloudSave(isUserInitiated: false);
    }

    /// <param name="meta">Of the save that is played now: another one may take its place meanwhile.</param>
    async Task Push(MetaData meta, bool isLast)
    {
        if (await IsInCloud())
            return;
        await ConflictingSave.MarkCurrent();
        string mark = meta.Marks[^1];
        byte[] package = await Game.DataManager.PackGameDataToZipFromFiles(new() { WriteMaps = true });
        if (!HasCloudSave)
            return;   // he has logged out meanwhile
        Response<CloudSavePushResponse> response = await PushCloudSave(new() { BuildsOn = _cloudSaveTime, IsLast = isLast });
        if (response.Value is { Type: CloudSavePushResponse.Outcome.Cooldown })
            return;   // the game has sent one just before this start: the next push brings what is new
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
        _nextPushTime = Clock.RealNow + MinInterval;
        await Upload(package, result.PresignUploadUrl!);
        _log.Info("CloudSave upload completed successfully!");
        CloudSaveIndicator.Show(CloudSaveIndicatorState.SyncOut_Success);
        _cloudSaveTime = time;
        if (meta.Marks[^1] == mark)
            meta.LastCloudSaveTime = time;
    }

    /// <summary>The address is the right to it: no session goes there.</summary>
    static async Task Upload(byte[] package, string address)
    {
        WebAnswer result = await Web.Send(new() { Method = "PUT", Address = address, Headers = { ["Content-Type"] = "application/zip" }, Body = package, Seconds = UploadTimeout });
        if (result.Status is 0 or >= 400)
            throw new IOException($"{result.Status} {result.Error}");
    }
}
