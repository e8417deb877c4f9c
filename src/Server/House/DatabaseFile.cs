using Dapper;
using Microsoft.Data.Sqlite;

namespace Mirevale.Server.House;

/// <summary>The file of the database and its copy, which is made at each start and each day. Coins are progress: a damaged file is put aside, and the copy takes its place.</summary>
static class DatabaseFile
{
    const string Name = "Server.db", Copy = "Server.copy.db";
    const int Corrupt = 11, NoDatabase = 26;

    public static string Source(string file) => new SqliteConnectionStringBuilder { DataSource = file, ForeignKeys = true }.ToString();

    public static string In(string folder) => Path.Combine(folder, Name);

    public static string FindSound(ServerFolder folder)
    {
        string file = folder.At(Name), copy = folder.At(Copy);
        if (TryCopy(folder))
            return file;
        if (File.Exists(copy) && IsSound(copy))
            Replace(file, copy);
        else if (File.Exists(file))
            PutAside(file, "There is no sound copy: the server begins anew.");
        if (!File.Exists(file))
            ServerFolder.CreateFile(file).Dispose();   // whatever is written beside it gets its rights
        return file;
    }

    /// <summary>Others may read and write meanwhile. False if it isn't sound: then the former copy stays.</summary>
    public static bool TryCopy(ServerFolder folder)
    {
        string file = folder.At(Name);
        if (!File.Exists(file) || !IsSound(file))
            return false;
        MakeCopy(file, folder.At(Copy));
        return true;
    }

    /// <summary>One that is still empty isn't.</summary>
    static bool IsSound(string file)
    {
        try
        {
            using var db = new SqliteConnection(Source(file) + ";Pooling=False");
            db.Open();
            int version = db.ExecuteScalar<int>("PRAGMA user_version");
            if (Packaged.Find($"{version}.sql") == null && version > 0)
                throw new CannotServe($"{file} comes from a newer version of the server, which has to be updated.");
            return version > 0 && db.ExecuteScalar<string>("PRAGMA quick_check(1)") == "ok";
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
        {
            return false;
        }
    }

    static void MakeCopy(string file, string copy)
    {
        string fresh = copy + ".new";
        ServerFolder.CreateFile(fresh).Dispose();
        try
        {
            using (var from = new SqliteConnection(Source(file) + ";Pooling=False"))
            using (var to = new SqliteConnection(Source(fresh) + ";Pooling=False"))
            {
                from.Open();
                to.Open();
                from.BackupDatabase(to);
            }
            File.Move(fresh, copy, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);   // half a copy would take the last room on a full disk
        }
    }

    /// <summary>Whoever has come since the copy was made still has a token with his number: nobody else may get it.</summary>
    static void Replace(string file, string copy)
    {
        const int MostSince = 100_000;
        PutAside(file, $"Its copy of {File.GetLastWriteTime(copy):yyyy-MM-dd HH:mm} takes its place: what players have done since is missing.");
        File.Copy(copy, file);
        using var db = new SqliteConnection(Source(file) + ";Pooling=False");
        db.Open();
        db.Execute("UPDATE sqlite_sequence SET seq = seq + @MostSince", new { MostSince });
    }

    /// <summary>With what the library has written beside it. The host hears of it, and may still rescue something.</summary>
    static void PutAside(string file, string then)
    {
        string aside = $"{file}.damaged-{TimeProvider.System.GetUtcNow():yyyyMMdd-HHmmss}";
        foreach (string ending in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + ending))
                File.Move(file + ending, aside + ending, overwrite: true);
        if (File.Exists(aside))
            Console.Error.WriteLine($"The database was damaged. {then}\nThe damaged one lies here: {aside}\n");
    }
}
