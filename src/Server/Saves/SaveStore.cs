using System.Globalization;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Saves;

/// <summary>Stores one cloud save per player. The old save is kept until the new one is complete.</summary>
public sealed class SaveStore(SqliteConnection db, ServerFolder folder)
{
    const string Folder = "Saves";

    /// <summary>Returns the time of the current save, or null if there is none. If the file is missing, e.g. because an old database was restored, returns the time of the newest file instead.</summary>
    public long? GetTime(int player) => db.QuerySingleOrDefault<long?>("SELECT time FROM saves WHERE player = @player", new { player }) is not { } time ? null
        : File.Exists(GetPath(player, time)) ? time : FindNewestTime(player);

    public string GetPath(int player, long time) => Path.Combine(folder.GetPath(Folder), $"{player}-{time}.zip");

    public FileStream BeginUpload(int player, long time)
    {
        ServerFolder.CreateFolder(folder.GetPath(Folder));
        return ServerFolder.CreateFile(GetUploadPath(player, time));
    }

    /// <summary>Deletes the uploaded data unless the upload was finished.</summary>
    public void DiscardUpload(int player, long time) => File.Delete(GetUploadPath(player, time));

    /// <summary>Makes a completed upload the current save. Returns false if the upload doesn't build on the current save.</summary>
    public bool FinishUpload(int player, long time, long? buildsOn)
    {
        if (GetTime(player) != buildsOn)
            return false;
        db.Execute("INSERT INTO saves VALUES (@player, @time) ON CONFLICT DO UPDATE SET time = @time", new { player, time });   // throws if the account was deleted in the meantime
        File.Move(GetUploadPath(player, time), GetPath(player, time), overwrite: true);
        return true;
    }

    /// <summary>Deletes all of the player's saves except the current one. Call this only after committing the current save, or a crash could leave no save at all.</summary>
    public void DeleteOldFiles(int player)
    {
        string? currentFile = GetTime(player) is { } time ? GetPath(player, time) : null;
        foreach (string file in GetFiles(player).Where(file => file != currentFile))
            File.Delete(file);
    }

    public void Delete(int player)
    {
        if (db.Execute("DELETE FROM saves WHERE player = @player", new { player }) > 0)
            DeleteOldFiles(player);
    }

    long? FindNewestTime(int player) => GetFiles(player, ".zip").Max(static file => (long?)long.Parse(Path.GetFileNameWithoutExtension(file).Split('-')[1], CultureInfo.InvariantCulture));

    IEnumerable<string> GetFiles(int player, string extension = "") => Directory.Exists(folder.GetPath(Folder)) ? Directory.EnumerateFiles(folder.GetPath(Folder), $"{player}-*{extension}") : [];

    string GetUploadPath(int player, long time) => GetPath(player, time) + ".new";
}
