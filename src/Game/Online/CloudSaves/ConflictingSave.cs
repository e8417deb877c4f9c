using System.Text;
using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Online.CloudSaves;

/// <summary>Another save of the player than the one that is played, and the rule for which of the two he goes on with.</summary>
/// <param name="Option">As he sees it if he is asked.</param>
/// <param name="Maps">The files of its maps, by their paths in it.</param>
/// <param name="Folder">In which it waits on this computer. Null if it came from a server.</param>
sealed record ConflictingSave(CloudSaveOption Option, IReadOnlyDictionary<string, byte[]> Maps, string? Folder = null)
{
    static readonly EngineLogger _log = new("OtherSave");

    /// <summary>Whether there is something in the save that is played that he would miss.</summary>
    public static bool CurrentHasProgress => Game.Data.HasProgress() || MapManager.inst.OwnMaps.Count > 0;

    /// <summary>Whether there is something in this one that he would miss, such as a map that he has changed only there. What isn't saved yet lies beside all maps.</summary>
    bool HasProgress => Option.Data.HasProgress() || Maps.Any(static file => !file.Key.StartsWith(MapManager.MapsFolder) || file.Key.EndsWith(MapFiles.Meta) && !IsMapOnDevice(file.Value));

    /// <summary>The first that waits on this computer for the present player: since he signed out, or left home. Null if there is none.</summary>
    public static async Task<ConflictingSave?> FindWaiting()
    {
        foreach (string folder in SaveFolder.WaitingSaves.ToList())
            try
            {
                DataContainer_Game save = await Read($"{folder}/{SaveFolder.Progress}");
                if (!save.Player.IsSamePlayerAs(Game.Data.Player))
                    continue;
                save.Meta.AddMarksFromTimes(save.Meta.LastSaveTime);
                string id = ServerChoice.IsOwn ? CloudSaveOption.Home : CloudSaveOption.Waiting;
                return new(new(id, save.Meta.LastSaveTime, save), await Worker.Run(() => SaveFolder.ReadMaps(save: folder)), folder);
            }
            catch (Exception e)
            {
                _log.Error($"'{folder}' can't be read: {e.Message}");
            }
        return null;
    }

    /// <summary>If the file is damaged, the one before it: here, too, there are always two.</summary>
    static async Task<DataContainer_Game> Read(string file)
    {
        try
        {
            return Game.DataManager.ReadProgress((await Files.Read(file))!);
        }
        catch (Exception e) when (File.Exists($"{file}.old"))
        {
            _log.Error($"'{file}' can't be read: {e.Message}");
            return await Read($"{file}.old");
        }
    }

    /// <summary>Before the played save is compared, or leaves the game: what he has done since its last mark gets another one.</summary>
    public static async Task MarkCurrent()
    {
        Game.DataManager.Save();
        string hash = await SaveHash.ComputeSaved();
        if (hash == Game.Data.Meta.LastCloudSaveHash && !await UnsavedChanges.Exists())
            return;
        Game.Data.Meta.Mark(hash);
        Game.DataManager.Save();
    }

    /// <summary>Before anything can happen to it elsewhere: who has signed out there, or deleted his account, doesn't come home to nothing.</summary>
    public static async Task ArchiveCurrent()
    {
        await MarkCurrent();
        try
        {
            await Worker.Run(SaveFolder.CopyToWaiting);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"The save can't be copied: {e.Message}");   // he takes it with him anyway
        }
    }

    /// <summary>If one of the two goes on from the other, he plays that one, whatever the clocks say. Else he is asked, unless only one has something that he would miss. What gives way is kept.</summary>
    /// <param name="ask">Whether he takes this one.</param>
    /// <returns>Whether the game goes on as it is. Otherwise it has begun anew.</returns>
    public async Task<bool> Resolve(Func<Task<bool>> ask)
    {
        using (OverlayUI.inst.ShowBusy("LoadingCloudSave"))   // so he begins nothing before the question
            await MarkCurrent();
        (MetaData current, MetaData other) = (Game.Data.Meta, Option.Data.Meta);
        if (current.IsDescendantOf(other))
        {
            if (Folder != null)
                await Files.Delete(Folder);
            return true;
        }
        bool isNewer = other.IsDescendantOf(current), isAsked = !isNewer && HasProgress && CurrentHasProgress;
        if (isAsked ? await ask() : isNewer || HasProgress)
        {
            if (isAsked)
                other.Supersede(current);
            await SwitchToThis();
            return false;
        }
        await ArchiveThis();
        if (isAsked)
            await Game.Inst.Restart();
        return !isAsked;
    }

    /// <param name="metaFile">What a save says about a map.</param>
    static bool IsMapOnDevice(byte[] metaFile) => JsonUtils.Serializer.Deserialize<MetaModel>(Encoding.UTF8.GetString(metaFile)) is { } meta
        && MapManager.inst.MapControllers.Exists(map => SaveHash.GetHashInput(map.Model.Meta) == SaveHash.GetHashInput(meta));

    /// <summary>What belongs to this device stays.</summary>
    async Task SwitchToThis()
    {
        DataContainer_Game save = Option.Data;
        save.Player.CopyAccountFrom(Game.Data.Player);
        save.Settings = Game.Data.Settings;
        if (!await Game.Inst.ResetGameFromSave(save, removeMaps: true, keepClientAuthState: true, await MapManager.inst.MergeImportedMaps(Maps)))
            throw new IOException("It can't be written.");
        UINotificationManager.inst.Create(MFormat.Localize("CloudSave.GoOn"), Color.White, "Default");
    }

    /// <summary>Whoever brings it back goes on from it, whatever there is by then.</summary>
    async Task ArchiveThis()
    {
        MetaData meta = Option.Data.Meta;
        Option.Data.Meta = new();
        byte[] progress = Game.DataManager.ToFileBytes(Option.Data);
        await Worker.Run(() => SaveFolder.Keep(progress, Maps));
        Game.Data.Meta.Supersede(meta);   // not before: it would be deleted the next time
        if (Folder != null)
            await Files.Delete(Folder);
    }
}
