using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Connection;

namespace Mirevale.Online.Api;

/// <summary>Looks for the player's other saves, on the server and on this computer.</summary>
public partial class Client
{
    const float DownloadTimeout = 15;   // seconds
    const long MaxDownloadBytes = 128 << 20;   // 128 MB

    /// <summary>The time of a cloud save that couldn't be loaded. The game doesn't try to load that save again in this session.</summary>
    DateTime? _brokenCloudSaveTime;

    /// <summary>Resolves conflicts with saves left on this computer. Runs once per session, before checking the cloud.</summary>
    Task<bool>? _waitingSavesTask;

    /// <summary>Looks for other saves. Called after each login or, on the player's own server, at each start, and again if a check or an upload fails. Nothing is uploaded until this has succeeded.</summary>
    /// <param name="isUserInitiated">Whether to tell the player if the server doesn't respond.</param>
    public async Task TryPullCloudSave(bool isUserInitiated = true)
    {
        while (_cloudSaveState != CloudSaveState.None)
            await After.Frame;
        (_cloudSaveState, _hasCheckedCloudSave) = (CloudSaveState.Pulling, false);
        try
        {
            _hasCheckedCloudSave = await (_waitingSavesTask ??= ResolveWaitingSaves()) && await PullNewerSave(isUserInitiated);
        }
        finally
        {
            _cloudSaveState = CloudSaveState.None;
        }
    }

    /// <summary>Resolves conflicts with saves left on this computer. Returns false if the game has restarted with one of those saves, or if a file error has postponed the remaining conflicts until the next launch.</summary>
    async Task<bool> ResolveWaitingSaves()
    {
        try
        {
            while (await ConflictingSave.FindWaitingSave() is { } waitingSave)
            {
                await WaitUntilIdle();
                if (!await waitingSave.Resolve(() => AskWhichSave(waitingSave.Option)))
                    return false;
            }
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error($"Can't resolve a save conflict until the next start: {e.Message}");
            return false;
        }
    }

    /// <summary>Checks for a different save in the cloud. If there is one, waits until the player is idle in the menu, then checks again in case an even newer save has been uploaded.</summary>
    async Task<bool> PullNewerSave(bool isUserInitiated)
    {
        for (bool hasWaited = false; UsesCloudSaves; hasWaited = true)
        {
            Response<CloudSavePullResponse> response = await PullCloudSave(new(), isUserInitiated);
            if (response.Value is not { } cloud || cloud is { Type: CloudSavePullResponse.Outcome.Success, SaveTime: null })
                return false;
            if (cloud.Type != CloudSavePullResponse.Outcome.Success)
                _log.Info($"Couldn't pull cloud save! ResponseType:{cloud.Type}");
            _cloudSaveTime = cloud.SaveTime;
            if (_cloudSaveTime == null || _cloudSaveTime == Game.Data.Meta.LastCloudSaveTime)
                return true;
            if (_cloudSaveTime == _brokenCloudSaveTime)
                return false;
            if (hasWaited && IsIdleInMenu)
                return await TryDownloadSave(cloud.PresignedDownloadUrl!, cloud.SaveTime!.Value);
            await WaitUntilIdle();
        }
        return false;   // the player has signed out in the meantime
    }

    async Task WaitUntilIdle()
    {
        do
        {
            await After.True(() => IsIdleInMenu);
            await After.RealSeconds(0.5);   // don't interrupt the player: the menu also counts as idle between two screens
        }
        while (!IsIdleInMenu);
    }

    async Task<bool> TryDownloadSave(string address, DateTime time)
    {
        try
        {
            CloudPackage package;
            using (ShowBusyIf("LoadingCloudSave", condition: true))
                package = await Download(address);
            DataContainer_Game save = Game.DataManager.ReadProgress(package.Progress);
            if (Game.DataManager.ToFileBytes(save).Length > CloudPackage.MaxProgressBytes)   // a server can leave out values the game adds, so the file may have been much smaller
                throw new InvalidDataException("The save contains too much.");
            save.Inventory.CoinPurchases.RemoveAll(IsForAnotherServer);   // a server mustn't spend the player's coins on another one
            save.Inventory.CoinPurchases.AddRange(Game.Data.Inventory.CoinPurchases.Where(IsForAnotherServer));
            save.Meta.AddMarksFromTimes(time);
            (save.Meta.LastCloudSaveTime, save.Meta.LastCloudSaveHash) = (time, SaveHash.Pending);
            string latestMark = save.Meta.Marks[^1];
            var cloud = new ConflictingSave(new(CloudSaveOption.Cloud, time, save), package.Maps);
            if (!await cloud.Resolve(() => AskWhichSave(cloud.Option)))
                return false;
            if (Game.Data.Meta.Marks[^1] == latestMark)
                Game.Data.Meta.LastCloudSaveTime = time;
            return true;
        }
        catch (Exception e)
        {
            _log.Error($"Failed to pull cloud save! {e}");
            _brokenCloudSaveTime = time;
            MessageScreen.Error(MFormat.Localize("CloudSaveLoadFailed"));
            return false;
        }
    }

    static bool IsForAnotherServer(CoinPurchase purchase) => purchase.Server != ServerChoice.Endpoint.ServerUrl;

    static async Task<CloudPackage> Download(string address)
    {
        WebResponse response = await Web.Send(new() { Address = address, TimeoutSeconds = DownloadTimeout, MaxBytes = MaxDownloadBytes });
        return response.Status is 0 or >= 400 ? throw new IOException($"{response.Status} {response.Error}") : await Worker.Run(() => CloudPackage.Unpack(response.Bytes));
    }

    /// <summary>Asks the player which save to continue. Asks again if they follow a link into a level instead of answering.</summary>
    /// <returns>Whether the player chose the other save.</returns>
    async Task<bool> AskWhichSave(CloudSaveOption otherSave)
    {
        for (CloudSaveOption? chosen = null; ; await WaitUntilIdle())
        {
            UIContainer screen = ScreenManager.inst.Create(new CloudSaveScreenData
            {
                Options = [new(otherSave.CurrentSaveId, Game.Data.Meta.LastSaveTime, Game.Data), otherSave],
                OnConfirm = option => chosen = option,
            })!;
            await After.True(() => !screen.IsOpen);
            if (chosen != null)
                return chosen == otherSave;
        }
    }
}
