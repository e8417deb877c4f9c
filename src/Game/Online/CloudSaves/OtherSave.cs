using System.Text;
using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online.Reach;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Online.CloudSaves;

/// <summary>Another save of the player than the one that is played, and the rule for which of the two he goes on with.</summary>
/// <param name="Option">As he sees it if he is asked.</param>
/// <param name="Maps">The files of its maps, by their paths in it.</param>
/// <param name="Folder">In which it waits on this computer. Null if it came from a server.</param>
sealed record OtherSave(CloudSaveOption Option, IReadOnlyDictionary<string, byte[]> Maps, string? Folder = null)
{
    static readonly EngineLogger _log = new("OtherSave");

    /// <summary>Whether there is something in the save that is played that he would miss.</summary>
    public static bool PlayedIsMissed => Game.Data.HasDeeds() || MapManager.inst.OwnMaps.Count > 0;

    /// <summary>Whether there is something in this one that he would miss, such as a map that he has changed only there. What isn't saved yet lies beside all maps.</summary>
    bool IsMissed => Option.Data.HasDeeds() || Maps.Any(static file => !file.Key.StartsWith(MapManager.MapsFolder) || file.Key.EndsWith(MapFiles.Meta) && !IsHere(file.Value));

    /// <summary>The first that waits on this computer for the present player: since he signed out, or left home. Null if there is none.</summary>
    public static async Task<OtherSave?> FindWaiting()
    {
        foreach (string folder in SaveFolder.AllWaiting.ToList())
            try
            {
                DataContainer_Game save = await Read($"{folder}/{SaveFolder.Progress}");
                if (!save.Player.IsSameAs(Game.Data.Player))
                    continue;
                save.Meta.MarkByTimes(save.Meta.LastSaveTime);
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
    public static async Task MarkPlayed()
    {
        Game.DataManager.Save();
        string hash = await SaveHash.Now();
        if (hash == Game.Data.Meta.LastCloudSaveHash && !await UnsavedChanges.Exist())
            return;
        Game.Data.Meta.Mark(hash);
        Game.DataManager.Save();
    }

    /// <summary>Before anything can happen to it elsewhere: who has signed out there, or deleted his account, doesn't come home to nothing.</summary>
    public static async Task LeaveCopy()
    {
        await MarkPlayed();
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
    public async Task<bool> Settle(Func<Task<bool>> ask)
    {
        using (OverlayUI.inst.Busy("LoadingCloudSave"))   // so he begins nothing before the question
            await MarkPlayed();
        (MetaData played, MetaData other) = (Game.Data.Meta, Option.Data.Meta);
        if (played.GoesOnFrom(other))
        {
            if (Folder != null)
                await Files.Delete(Folder);
            return true;
        }
        bool isNewer = other.GoesOnFrom(played), isAsked = !isNewer && IsMissed && PlayedIsMissed;
        if (isAsked ? await ask() : isNewer || IsMissed)
        {
            if (isAsked)
                other.Outlive(played);
            await Take();
            return false;
        }
        await Keep();
        if (isAsked)
            await Game.Inst.Restart();
        return !isAsked;
    }

    /// <param name="about">What a save says about a map.</param>
    static bool IsHere(byte[] about) => JsonUtils.Serializer.Deserialize<MetaModel>(Encoding.UTF8.GetString(about)) is { } there
        && MapManager.inst.MapControllers.Exists(map => SaveHash.Text(map.Model.Meta) == SaveHash.Text(there));

    /// <summary>What belongs to this device stays.</summary>
    async Task Take()
    {
        DataContainer_Game save = Option.Data;
        save.Player.TakeAccountOf(Game.Data.Player);
        save.Settings = Game.Data.Settings;
        if (!await Game.Inst.ResetGameFromSave(save, removeMaps: true, keepClientAuthState: true, await MapManager.inst.AddImported(Maps)))
            throw new IOException("It can't be written.");
        UINotificationManager.inst.Create(MFormat.Localize("CloudSave.GoOn"), Color.White, "Default");
    }

    /// <summary>Whoever brings it back goes on from it, whatever there is by then.</summary>
    async Task Keep()
    {
        MetaData meta = Option.Data.Meta;
        Option.Data.Meta = new();
        byte[] progress = Game.DataManager.ToFile(Option.Data);
        await Worker.Run(() => SaveFolder.Keep(progress, Maps));
        Game.Data.Meta.Outlive(meta);   // not before: it would be deleted the next time
        if (Folder != null)
            await Files.Delete(Folder);
    }
}
