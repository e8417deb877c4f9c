using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Reach;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Online.Api;

/// <summary>What becomes of a save in the cloud that isn't the one which is played here.</summary>
public partial class Client
{
    const float LongestDownload = 15;
    const long LargestDownload = 128 << 20;

    /// <summary>One that can't be used. It isn't tried again in this run.</summary>
    DateTime? _uselessCloudSave;

    /// <summary>After every login. Nothing is pushed until it has worked.</summary>
    /// <param name="isAskedFor">Otherwise the player doesn't hear of a server that gives no answer.</param>
    public async Task TryPullCloudSave(bool isAskedFor = true)
    {
        while (_cloudSaveState != CloudSaveState.None)
            await After.Frame;
        (_cloudSaveState, _knowsCloudSave) = (CloudSaveState.Pulling, false);
        try
        {
            _knowsCloudSave = await Pull(isAskedFor);
        }
        finally
        {
            _cloudSaveState = CloudSaveState.None;
        }
    }

    /// <summary>What else the cloud has waits until he can attend to it, and by then there may be a newer one.</summary>
    async Task<bool> Pull(bool isAskedFor)
    {
        for (bool hasWaited = false; HasCloudSave; hasWaited = true)
        {
            Response<CloudSavePullResponse> response = await PullCloudSave(new(), isAskedFor);
            if (response.Value is not { } cloud || cloud is { Type: CloudSavePullResponse.Outcome.Success, SaveTime: null })
                return false;
            MetaData meta = Game.Data.Meta;
            if (cloud.Type != CloudSavePullResponse.Outcome.Success)
            {
                _log.Info($"Couldn't pull cloud save! ResponseType:{cloud.Type}");
                ForgetCloudSave();
                return true;
            }
            if (meta.SentCloudSave is { } sent && sent.Time == cloud.SaveTime)
                Remember(meta, sent);
            if (meta.LastCloudSaveTime == cloud.SaveTime || _uselessCloudSave == cloud.SaveTime)
                return _uselessCloudSave != cloud.SaveTime;
            if (hasWaited && IsFree)
                return await TryOpen(cloud);
            await UntilHeIsFree();
        }
        return false;   // he has logged out meanwhile
    }

    async Task UntilHeIsFree()
    {
        do
        {
            await After.True(() => IsFree);
            await After.RealSeconds(0.5);   // between two screens he isn't
        }
        while (!IsFree);
    }

    async Task<bool> TryOpen(CloudSavePullResponse cloud)
    {
        DateTime time = cloud.SaveTime ?? default;
        try
        {
            CloudPackage package;
            bool isSafe;
            using (Busy("LoadingCloudSave", isShown: true))   // so he begins nothing before the question
                (package, isSafe) = (await Download(cloud.PresignedDownloadUrl!), await IsSafe());
            DataContainer_Game save = Game.DataManager.ReadProgress(package.Progress);
            bool isFormer = save.Stats.FirstSessionDate == Game.Data.Stats.FirstSessionDate && time < Game.Data.Meta.LastCloudSaveTime;   // the host has put back a backup
            return await Compare(package, new(isFormer ? CloudSaveOption.Former : CloudSaveOption.Cloud, time, save), isSafe && !isFormer && save.CountWins() >= Game.Data.CountWins());
        }
        catch (Exception e)
        {
            _log.Error($"Failed to pull cloud save! {e}");
            _uselessCloudSave = time;
            MessageScreen.Error(MFormat.Localize("CloudSaveLoadFailed"));
            return false;
        }
    }

    static async Task<CloudPackage> Download(string address)
    {
        WebAnswer answer = await Web.Send(new() { Address = address, Seconds = LongestDownload, MostBytes = LargestDownload });
        return answer.Status is 0 or >= 400 ? throw new IOException($"{answer.Status} {answer.Problem}") : await Worker.Run(() => CloudPackage.Unpack(answer.Bytes));
    }

    /// <summary>No win, and no map of his own.</summary>
    static bool HasNothing => !Game.Data.HasWins() && MapManager.inst.OwnMaps.Count == 0;

    /// <summary>Whether the cloud has had all that is here.</summary>
    static async Task<bool> IsSafe()
    {
        Game.DataManager.Save();
        return await SaveHash.Now() == Game.Data.Meta.LastCloudSaveHash && !await UnsavedChanges.Exist();
    }

    /// <summary>He is asked only if both have something that the other lacks.</summary>
    async Task<bool> Compare(CloudPackage package, CloudSaveOption cloud, bool isSafe)
    {
        (_, DateTime time, DataContainer_Game save) = cloud;
        string hash = await Worker.Run(() => package.Hash);
        if (hash == await SaveHash.Now())
        {
            Remember(Game.Data.Meta, new(time, hash));   // the server has a new address, and all else is as it was
            return true;
        }
        if (isSafe || HasNothing && cloud.Id != CloudSaveOption.Former)
            return await TakeCloudSave(package, save, time);
        if (!save.HasWins() && package.Maps.Count == 0)
            return await KeepLocalSave(package, time);
        if (await Choose(CloudSaveOption.Local, cloud))
            return await TakeCloudSave(package, save, time);
        await KeepLocalSave(package, time);
        await Game.Inst.Restart();
        return true;
    }

    /// <summary>Who comes home from another server with another game than he left with chooses, too.</summary>
    async Task ComeHome()
    {
        if (_cloudSaveState != CloudSaveState.None || await HomeSave.Find() is not { } save)
            return;
        _cloudSaveState = CloudSaveState.Pulling;
        try
        {
            await UntilHeIsFree();
            if (HasNothing || await Choose(CloudSaveOption.Away, new(CloudSaveOption.Home, save.Meta.LastSaveTime, save)))
                await HomeSave.GoOn(save);
            else
                await Worker.Run(SaveFolder.KeepHome);
        }
        finally
        {
            _cloudSaveState = CloudSaveState.None;
        }
    }

    /// <summary>Asked again if he has followed a friend's link into a level instead.</summary>
    /// <param name="present">What the save that is played now is called.</param>
    /// <returns>Whether he takes the other one.</returns>
    async Task<bool> Choose(string present, CloudSaveOption other)
    {
        for (CloudSaveOption? chosen = null; ; await UntilHeIsFree())
        {
            CloudSaveOption played = new(present, Game.Data.Meta.LastSaveTime, Game.Data);
            UIContainer question = ScreenManager.inst.Create(new CloudSaveScreenData
            {
                Options = other.Id == CloudSaveOption.Former ? [other, played] : [played, other],
                OnConfirm = option => chosen = option,
            })!;
            await After.True(() => !question.IsOpen);
            if (chosen != null)
                return chosen == other;
        }
    }

    /// <summary>The one here goes on from it, and the cloud's is kept.</summary>
    static async Task<bool> KeepLocalSave(CloudPackage package, DateTime time)
    {
        await Worker.Run(() => SaveFolder.Keep(package.Progress, package.Maps));
        MetaData meta = Game.Data.Meta;
        (meta.LastCloudSaveTime, meta.LastCloudSaveHash, meta.SentCloudSave) = (time, null, null);
        return true;
    }

    /// <summary>It takes the place of the one here, which is kept. What belongs to this device stays.</summary>
    async Task<bool> TakeCloudSave(CloudPackage package, DataContainer_Game save, DateTime time)
    {
        Game game = Game.Inst;
        save.Player.TakeAccountOf(Game.Data.Player);
        save.Settings = Game.Data.Settings;
        Remember(save.Meta, new(time, SaveHash.Taken));
        await game.ResetGameFromSave(save, removeMaps: true, keepClientAuthState: true, await MapManager.inst.AddImported(package.Maps));
        if (Game.Inst == game)
            throw new IOException("It can't be written.");
        UINotificationManager.inst.Create(MFormat.Localize("CloudSave.GoOn"), Color.White, "Default");
        return true;
    }

    /// <summary>There is none, or none of this account.</summary>
    static void ForgetCloudSave() => (Game.Data.Meta.LastCloudSaveTime, Game.Data.Meta.SentCloudSave) = (null, null);
}
