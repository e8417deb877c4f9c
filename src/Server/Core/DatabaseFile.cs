using Dapper;
using Microsoft.Data.Sqlite;

namespace Mirevale.Server.Core;

/// <summary>Manages the database file and its backup, which is made at every start and once a day. If the database is damaged, sets it aside and restores the backup.</summary>
static class DatabaseFile
{
    const string FileName = "Server.db", BackupName = "Server.copy.db";
    const int SqliteCorrupt = 11, SqliteNotADatabase = 26;

    public static string GetConnectionString(string file) => new SqliteConnectionStringBuilder { DataSource = file, ForeignKeys = true }.ToString();

    public static string GetPath(string folder) => Path.Combine(folder, FileName);

    public static string FindOrRestore(ServerFolder folder)
    {
        string file = folder.GetPath(FileName), backup = folder.GetPath(BackupName);
        if (TryBackUp(folder))
            return file;
        if (File.Exists(backup) && IsIntact(backup))
            RestoreBackup(file, backup);
        else if (File.Exists(file))
            MoveDamagedFile(file, "There is no intact backup, so the server starts with an empty database.");
        if (!File.Exists(file))
            ServerFolder.CreateFile(file).Dispose();   // create the file with the right permissions; SQLite copies them to the -wal and -shm files
        return file;
    }

    /// <summary>Backs up the database, even while it is in use. If the database is missing or damaged, keeps the previous backup and returns false.</summary>
    public static bool TryBackUp(ServerFolder folder)
    {
        string file = folder.GetPath(FileName);
        if (!File.Exists(file) || !IsIntact(file))
            return false;
        BackUp(file, folder.GetPath(BackupName));
        return true;
    }

    /// <summary>Returns whether the database is undamaged. An empty database counts as damaged.</summary>
    static bool IsIntact(string file)
    {
        try
        {
            using var db = new SqliteConnection(GetConnectionString(file) + ";Pooling=False");
            db.Open();
            int version = db.ExecuteScalar<int>("PRAGMA user_version");
            if (EmbeddedFiles.ReadText($"{version}.sql") == null && version > 0)
                throw new HostException($"{file} was created by a newer version of the server. Update the server to use it.");
            return version > 0 && db.ExecuteScalar<string>("PRAGMA quick_check(1)") == "ok";
        }
        catch (SqliteException e) when (e.SqliteErrorCode is SqliteCorrupt or SqliteNotADatabase)
        {
            return false;
        }
    }

    static void BackUp(string file, string backup)
    {
        string temporary = backup + ".new";
        ServerFolder.CreateFile(temporary).Dispose();
        try
        {
            using (var source = new SqliteConnection(GetConnectionString(file) + ";Pooling=False"))
            using (var destination = new SqliteConnection(GetConnectionString(temporary) + ";Pooling=False"))
            {
                source.Open();
                destination.Open();
                source.BackupDatabase(destination);
            }
            File.Move(temporary, backup, overwrite: true);
        }
        finally
        {
            File.Delete(temporary);   // don't leave a partial file behind if the backup failed, e.g. because the disk is full
        }
    }

    /// <summary>Restores the backup. Skips a range of IDs, because players who joined after the backup still have tokens for theirs.</summary>
    static void RestoreBackup(string file, string backup)
    {
        const int SkippedIds = 100_000;
        MoveDamagedFile(file, $"It was replaced by the backup from {File.GetLastWriteTime(backup):yyyy-MM-dd HH:mm}. Everything players have done since is lost.");
        File.Copy(backup, file);
        using var db = new SqliteConnection(GetConnectionString(file) + ";Pooling=False");
        db.Open();
        db.Execute("UPDATE sqlite_sequence SET seq = seq + @SkippedIds", new { SkippedIds });
    }

    /// <summary>Renames the damaged database and its -wal and -shm files. Tells the host, who may be able to recover some of the data.</summary>
    static void MoveDamagedFile(string file, string consequence)
    {
        string damaged = $"{file}.damaged-{TimeProvider.System.GetUtcNow():yyyyMMdd-HHmmss}";
        foreach (string suffix in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + suffix))
                File.Move(file + suffix, damaged + suffix, overwrite: true);
        if (File.Exists(damaged))
            Console.Error.WriteLine($"The database was damaged. {consequence}\nThe damaged file was kept as {damaged}\n");
    }
}
