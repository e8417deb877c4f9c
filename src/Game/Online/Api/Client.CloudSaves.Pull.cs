using Mirevale.Data.Saving;
using Mirevale.Online.CloudSaves;

namespace Mirevale.Online.Api;

/// <summary>Looks for other saves of the player than the one that is played here.</summary>
public partial class Client
{
    const float DownloadTimeout = 15;
    const long MaxDownloadBytes = 128 << 20;

    /// <summary>One that can't be used. It isn't tried again in this run.</summary>
    DateTime? _brokenCloudSaveTime;

    /// <summary>Once in each run, and before the cloud's save.</summary>
    Task<bool>? _waitingSavesTask;

    /// <summary>After every login, and at home after every start. Nothing is pushed until it has worked.</summary>
    /// <param name="isUserInitiated">Otherwise the player doesn't hear of a server that gives no answer.</param>
    public async Task TryPullCloudSave(bool isUserInitiated = true)
    {
        while (_cloudSaveState != CloudSaveState.None)
            await After.Frame;
        (_cloudSaveState, _hasCheckedCloudSave) = (CloudSaveState.Pulling, false);
        try
        {
            _hasCheckedCloudSave = await (_waitingSavesTask ??= ResolveWaitingSaves()) && await Pull(isUserInitiated);
        }
        finally
        {
            _cloudSaveState = CloudSaveState.None;
        }
    }

    /// <summary>False if the game has begun anew, or if one could neither be played nor kept, as when the disk is full: then all stays as it is until the next start.</summary>
    async Task<bool> ResolveWaitingSaves()
    {
        try
        {
            while (await ConflictingSave.FindWaiting() is { } waiting)
            {
                await WaitUntilIdle();
                if (!await waiting.Resolve(() => AskWhichSave(waiting.Option)))
                    return false;
            }
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error($"A save waits on: {e.Message}");
            return false;
        }
    }

    /// <summary>What else the cloud has waits until he can attend to it, and by then there may be a newer one.</summary>
    async Task<bool> Pull(bool isUserInitiated)
    {
        for (bool hasWaited = false; HasCloudSave; hasWaited = true)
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
                return await TryOpen(cloud.PresignedDownloadUrl!, cloud.SaveTime!.Value);
            await WaitUntilIdle();
        }
        return false;   // he has logged out meanwhile
    }

    async Task WaitUntilIdle()
    {
        do
        {
            await After.True(() => IsIdleInMenu);
            await After.RealSeconds(0.5);   // between two screens he isn't
        }
        while (!IsIdleInMenu);
    }

    async Task<bool> TryOpen(string address, DateTime time)
    {
        try
        {
            CloudPackage package;
            using (Busy("LoadingCloudSave", isShown: true))
                package = await Download(address);
            DataContainer_Game save = Game.DataManager.ReadProgress(package.Progress);
            save.Meta.AddMarksFromTimes(time);
            (save.Meta.LastCloudSaveTime, save.Meta.LastCloudSaveHash) = (time, SaveHash.Pending);
            string mark = save.Meta.Marks[^1];
            var cloud = new ConflictingSave(new(CloudSaveOption.Cloud, time, save), package.Maps);
            if (!await cloud.Resolve(() => AskWhichSave(cloud.Option)))
                return false;
            if (Game.Data.Meta.Marks[^1] == mark)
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

    static async Task<CloudPackage> Download(string address)
    {
        WebAnswer response = await Web.Send(new() { Address = address, Seconds = DownloadTimeout, MaxBytes = MaxDownloadBytes });
        return response.Status is 0 or >= 400 ? throw new IOException($"{response.Status} {response.Error}") : await Worker.Run(() => CloudPackage.Unpack(response.Bytes));
    }

    /// <summary>Asked again if he has followed a friend's link into a level instead.</summary>
    /// <returns>Whether he takes the other one.</returns>
    async Task<bool> AskWhichSave(CloudSaveOption other)
    {
        for (CloudSaveOption? chosen = null; ; await WaitUntilIdle())
        {
            UIContainer question = ScreenManager.inst.Create(new CloudSaveScreenData
            {
                Options = [new(other.CurrentSaveId, Game.Data.Meta.LastSaveTime, Game.Data), other],
                OnConfirm = option => chosen = option,
            })!;
            await After.True(() => !question.IsOpen);
            if (chosen != null)
                return chosen == other;
        }
    }
}
