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
    public long? Time(int player) => db.QuerySingleOrDefault<long?>("SELECT time FROM saves WHERE player = @player", new { player }) is not { } time ? null
        : File.Exists(FileOf(player, time)) ? time : Newest(player);

    public string FileOf(int player, long time) => Path.Combine(folder.At(Folder), $"{player}-{time}.zip");

    /// <summary>A place for one that is still coming.</summary>
    public FileStream Begin(int player, long time)
    {
        ServerFolder.Create(folder.At(Folder));
        return ServerFolder.CreateFile(Coming(player, time));
    }

    /// <summary>What has come of it doesn't count, if it wasn't taken in.</summary>
    public void Abandon(int player, long time) => File.Delete(Coming(player, time));

    /// <summary>Takes in one that has come whole. False if another has come since the one that it builds on.</summary>
    public bool Finish(int player, long time, long? buildsOn)
    {
        if (Time(player) != buildsOn)
            return false;
        db.Execute("INSERT INTO saves VALUES (@player, @time) ON CONFLICT DO UPDATE SET time = @time", new { player, time });   // fails if he has deleted his account meanwhile
        File.Move(Coming(player, time), FileOf(player, time), overwrite: true);
        return true;
    }

    /// <summary>Only when the new one counts for good: until then a crash would leave none.</summary>
    public void RemoveFormer(int player)
    {
        string? last = Time(player) is { } time ? FileOf(player, time) : null;
        foreach (string file in AllOf(player).Where(file => file != last))
            File.Delete(file);
    }

    public void Delete(int player)
    {
        if (db.Execute("DELETE FROM saves WHERE player = @player", new { player }) > 0)
            RemoveFormer(player);
    }

    long? Newest(int player) => AllOf(player, ".zip").Max(static file => (long?)long.Parse(Path.GetFileNameWithoutExtension(file).Split('-')[1], CultureInfo.InvariantCulture));

    IEnumerable<string> AllOf(int player, string ending = "") => Directory.Exists(folder.At(Folder)) ? Directory.EnumerateFiles(folder.At(Folder), $"{player}-*{ending}") : [];

    string Coming(int player, long time) => FileOf(player, time) + ".new";
}
