using System.Text;
using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Online.CloudSaves;

/// <summary>A save that conflicts with the player's current one. Decides which of the two they continue.</summary>
/// <param name="Option">What the player sees if they have to choose.</param>
/// <param name="Maps">All map files, by their paths in the save.</param>
/// <param name="Folder">The save's folder on this computer, or null if it came from a server.</param>
sealed record ConflictingSave(CloudSaveOption Option, IReadOnlyDictionary<string, byte[]> Maps, string? Folder = null)
{
    static readonly EngineLogger _log = new("ConflictingSave");

    /// <summary>Whether the current save contains anything the player would miss.</summary>
    public static bool CurrentSaveHasProgress => Game.Data.HasProgress() || MapManager.inst.OwnMaps.Count > 0;

    /// <summary>Whether this save contains anything the player would miss, e.g. a newer version of a map or unsaved edits.</summary>
    bool HasProgress => Option.Data.HasProgress() || Maps.Any(static file => !file.Key.StartsWith(MapManager.MapsFolder) || file.Key.EndsWith(MapFiles.Meta) && !IsMapOnDevice(file.Value));

    /// <summary>Whether this save contains a map that's missing from the current one. Edited maps don't count, because players edit them on friends' servers, too.</summary>
    bool HasMissingMaps => Maps.Keys.Any(static file => file.EndsWith(MapFiles.Meta) && !MapManager.inst.MapControllers.Exists(map => file.Contains($"{map.Model.FileId}")));

    /// <summary>Returns the first save the player left on this computer by signing out or switching servers, or null if there is none.</summary>
    public static async Task<ConflictingSave?> FindWaitingSave()
    {
        foreach (string folder in SaveFolder.WaitingSaves.ToList())
            try
            {
                DataContainer_Game save = await ReadSave($"{folder}/{SaveFolder.ProgressFile}");
                if (!save.Player.IsSamePlayerAs(Game.Data.Player))
                    continue;
                save.Meta.AddMarksFromTimes(save.Meta.LastSaveTime);
                if (save.Player.Person != Game.Data.Player.Person)
                    save.Meta.LeaveServer();   // may come from another server that gave the player the same ID
                string id = ServerChoice.IsOwnServer ? CloudSaveOption.Home : CloudSaveOption.SavedAtSignOut;
                return new(new(id, save.Meta.LastSaveTime, save), await Worker.Run(() => SaveFolder.ReadMaps(save: folder)), folder);
            }
            catch (Exception e)
            {
                _log.Error($"'{folder}' can't be read: {e.Message}");
            }
        return null;
    }

    /// <summary>Reads a save, or its previous version if the file is damaged.</summary>
    static async Task<DataContainer_Game> ReadSave(string file)
    {
        try
        {
            return Game.DataManager.ReadProgress((await Files.Read(file))!);
        }
        catch (Exception e) when (File.Exists($"{file}.old"))
        {
            _log.Error($"'{file}' can't be read: {e.Message}");
            return await ReadSave($"{file}.old");
        }
    }

    /// <summary>Marks the current save as a new version if the player has made progress. Call this before comparing or uploading it.</summary>
    public static async Task MarkCurrentSave()
    {
        Game.DataManager.Save();
        string hash = await SaveHash.ComputeForSavedFile();
        if (hash == Game.Data.Meta.LastCloudSaveHash && !await UnsavedChanges.Exists())
            return;
        Game.Data.Meta.Mark(hash);
        Game.DataManager.Save();
    }

    /// <summary>Copies the current save before the player moves to another server, in case the save gets lost there.</summary>
    public static async Task ArchiveCurrentSave()
    {
        await MarkCurrentSave();
        try
        {
            await Worker.Run(SaveFolder.CopyToWaiting);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"Can't keep a copy of the save: {e.Message}");   // not critical, because the player keeps the original save
        }
    }

    /// <summary>Continues the newer save if it builds on the older one. If the saves conflict and both contain progress, asks the player.</summary>
    /// <param name="askPlayer">Asks the player, and returns whether they chose this save.</param>
    /// <returns>Whether the current game continues. If false, it has restarted.</returns>
    public async Task<bool> Resolve(Func<Task<bool>> askPlayer)
    {
        using (OverlayUI.inst.ShowBusy("LoadingCloudSave"))   // keeps the player from starting a level before they've been asked
            await MarkCurrentSave();
        (DataContainer_Game current, DataContainer_Game other) = (Game.Data, Option.Data);
        if (CanReplace(current, other))
        {
            if (Folder != null)
                await (HasMissingMaps ? ArchiveThisSave() : Files.Delete(Folder));   // a hostile server may have removed maps from the current save
            return true;
        }
        bool isNewer = CanReplace(other, current), shouldAsk = !isNewer && HasProgress && CurrentSaveHasProgress;
        if (shouldAsk ? await askPlayer() : isNewer || HasProgress)
        {
            if (shouldAsk)
                other.Meta.Supersede(current.Meta);
            await SwitchToThisSave();
            return false;
        }
        await ArchiveThisSave();
        if (shouldAsk)
            await Game.Inst.Restart();
        return !shouldAsk;
    }

    /// <summary>Returns whether a save can replace another one without asking the player. Marks alone don't prove that it's a later version, because a hostile server can add them to a save without progress.</summary>
    static bool CanReplace(DataContainer_Game save, DataContainer_Game other) => save.Meta.HasSuperseded(other.Meta) || save.Meta.IsDescendantOf(other.Meta) && save.IncludesProgressOf(other);

    /// <param name="metaFile">The file that describes the map.</param>
    static bool IsMapOnDevice(byte[] metaFile) => JsonUtils.Serializer.Deserialize<MetaModel>(Encoding.UTF8.GetString(metaFile)) is { } meta
        && MapManager.inst.MapControllers.Exists(map => SaveHash.GetHashInput(map.Model.Meta) == SaveHash.GetHashInput(meta));

    /// <summary>Restarts the game with this save, but keeps this computer's settings.</summary>
    async Task SwitchToThisSave()
    {
        DataContainer_Game save = Option.Data;
        save.Player.CopyAccountFrom(Game.Data.Player);
        save.Settings = Game.Data.Settings;
        if (!await Game.Inst.ResetGameFromSave(save, removeMaps: true, keepClientAuthState: true, await MapManager.inst.MergeImportedMaps(Maps)))
            throw new IOException("The save can't be written.");
        UINotificationManager.inst.Create(MFormat.Localize("CloudSave.GoOn"), Color.White, "Default");
    }

    /// <summary>Archives this save, so the player can restore it at any time.</summary>
    async Task ArchiveThisSave()
    {
        MetaData meta = Option.Data.Meta;
        Option.Data.Meta = new();
        byte[] progress = Game.DataManager.ToFileBytes(Option.Data);
        await Worker.Run(() => SaveFolder.AddBackup(progress, Maps));
        Game.Data.Meta.Supersede(meta);   // only after the backup, because superseded saves are deleted at the next start
        if (Folder != null)
            await Files.Delete(Folder);
    }
}
