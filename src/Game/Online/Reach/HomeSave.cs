using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;

namespace Mirevale.Online.Reach;

/// <summary>What the player had when he left his own server. It lies there while he is away: who has logged out elsewhere, or deleted his account there, doesn't come home to nothing.</summary>
static class HomeSave
{
    static readonly EngineLogger _log = new("HomeSave");

    /// <summary>Maps that he doesn't bring along.</summary>
    static bool HasOtherMaps => SaveFolder.ReadMaps(static path => path.EndsWith($"/{MapFiles.Meta}", StringComparison.Ordinal), SaveFolder.Home).Keys
        .Any(static path => !MapManager.inst.MapControllers.Exists(map => path.Contains($"{map.Model.FileId}")));

    /// <summary>Before anything can happen to it elsewhere.</summary>
    public static async Task Remember()
    {
        try
        {
            await Worker.Run(SaveFolder.CopyHome);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Warning($"The save can't be copied: {e.Message}");   // he takes it with him anyway
        }
    }

    /// <summary>False if he has something by now, or had nothing then.</summary>
    public static async Task<bool> TryGoOn()
    {
        if (Game.Data.HasWins() || MapManager.inst.OwnMaps.Count > 0 || Read() is not { } save)
            return false;
        await GoOn(save);
        return true;
    }

    /// <summary>If it is another game than the one that he comes back with. Otherwise that one goes on from it, and it has done its service.</summary>
    public static async Task<DataContainer_Game?> Find()
    {
        if (Read() is not { } save)
            return null;
        bool hasGoneOn = save.Stats.FirstSessionDate == Game.Data.Stats.FirstSessionDate && save.CountWins() <= Game.Data.CountWins();
        if (!hasGoneOn && (save.HasWins() || HasOtherMaps))
            return save;
        await (hasGoneOn ? Files.Delete(SaveFolder.Home) : Worker.Run(SaveFolder.KeepHome));
        return null;
    }

    public static async Task GoOn(DataContainer_Game save)
    {
        save.Player.TakeAccountOf(Game.Data.Player);
        (save.Meta, save.Settings) = (Game.Data.Meta, Game.Data.Settings);
        Dictionary<string, byte[]> maps = await Worker.Run(static () => SaveFolder.ReadMaps(save: SaveFolder.Home));
        await Game.Inst.ResetGameFromSave(save, removeMaps: true, keepClientAuthState: true, await MapManager.inst.AddImported(maps));
    }

    static DataContainer_Game? Read()
    {
        try
        {
            return SaveFolder.ReadHome() is { } progress ? Game.DataManager.ReadProgress(progress) : null;
        }
        catch (Exception e)
        {
            _log.Error($"The save can't be read: {e.Message}");
            return null;
        }
    }
}
