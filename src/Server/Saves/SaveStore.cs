using System.Globalization;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;

namespace Mirevale.Server.Saves;

/// <summary>One saved game for each player. The old one counts until the new one is whole.</summary>
public sealed class SaveStore(SqliteConnection db, ServerFolder folder)
{
    const string Folder = "Saves";

    /// <summary>When the present one was pushed, which is also its name; null if there is none. A database that was set back names one that is gone.</summary>
    public long? GetTime(int player) => db.QuerySingleOrDefault<long?>("SELECT time FROM saves WHERE player = @player", new { player }) is not { } time ? null
        : File.Exists(GetPath(player, time)) ? time : FindNewest(player);

    public string GetPath(int player, long time) => Path.Combine(folder.GetPath(Folder), $"{player}-{time}.zip");

    /// <summary>A place for one that is still coming.</summary>
    public FileStream BeginUpload(int player, long time)
    {
        ServerFolder.CreateFolder(folder.GetPath(Folder));
        return ServerFolder.CreateFile(GetUploadPath(player, time));
    }

    /// <summary>What has come of it doesn't count, if it wasn't taken in.</summary>
    public void DiscardUpload(int player, long time) => File.Delete(GetUploadPath(player, time));

    /// <summary>Takes in one that has come whole. False if another has come since the one that it builds on.</summary>
    public bool FinishUpload(int player, long time, long? buildsOn)
    {
        if (GetTime(player) != buildsOn)
            return false;
        db.Execute("INSERT INTO saves VALUES (@player, @time) ON CONFLICT DO UPDATE SET time = @time", new { player, time });   // fails if he has deleted his account meanwhile
        File.Move(GetUploadPath(player, time), GetPath(player, time), overwrite: true);
        return true;
    }

    /// <summary>Only when the new one counts for good: until then a crash would leave none.</summary>
    public void DeleteOldFiles(int player)
    {
        string? last = GetTime(player) is { } time ? GetPath(player, time) : null;
        foreach (string file in GetFiles(player).Where(file => file != last))
            File.Delete(file);
    }

    public void Delete(int player)
    {
        if (db.Execute("DELETE FROM saves WHERE player = @player", new { player }) > 0)
            DeleteOldFiles(player);
    }

    long? FindNewest(int player) => GetFiles(player, ".zip").Max(static file => (long?)long.Parse(Path.GetFileNameWithoutExtension(file).Split('-')[1], CultureInfo.InvariantCulture));

    IEnumerable<string> GetFiles(int player, string extension = "") => Directory.Exists(folder.GetPath(Folder)) ? Directory.EnumerateFiles(folder.GetPath(Folder), $"{player}-*{extension}") : [];

    string GetUploadPath(int player, long time) => GetPath(player, time) + ".new";
}
