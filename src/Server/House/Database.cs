using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Mirevale.Server.House;

/// <summary>The server's database. Many may read at once; who writes waits here for his turn rather than at the file.</summary>
public sealed class Database : IDisposable
{
    readonly SemaphoreSlim _turn = new(1), _disk = new(1);
    readonly string _file, _source;
    long _booked, _lasting;

    public Database(ServerFolder folder)
    {
        try
        {
            _file = DatabaseFile.FindSound(folder);
            _source = DatabaseFile.Source(_file);
            using SqliteConnection db = Open();
            db.Execute("PRAGMA journal_mode = WAL");
            BringUpToDate(db);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new CannotServe($"The server's database can't be opened: {e.Message}");
        }
    }

    public SqliteConnection Open()
    {
        var db = new SqliteConnection(_source);
        db.Open();
        return db;
    }

    /// <summary>Until it is disposed, nobody else writes.</summary>
    /// <param name="db">Lent to others meanwhile: they would have to wait for new ones, which are slow to open.</param>
    public async Task<IDisposable> WaitForTurn(SqliteConnection db, CancellationToken end)
    {
        db.Close();
        await _turn.WaitAsync(end);
        return new Turn(_turn);
    }

    /// <summary>For who has his turn. What he commits is on the disk only after <see cref="MakeLast"/>.</summary>
    public static SqliteTransaction Begin(SqliteConnection db)
    {
        db.Open();
        db.Execute("PRAGMA synchronous = NORMAL");
        return db.BeginTransaction();
    }

    /// <summary>All of it counts, or nothing. A call that is marked as a change has its turn already, and would wait here for itself.</summary>
    public async Task<T> Write<T>(Func<SqliteConnection, T> change, CancellationToken end)
    {
        using SqliteConnection db = Open();
        return await Write(db, () => change(db), end);
    }

    /// <summary>For a call that changes something only now and then.</summary>
    public async Task<T> Write<T>(SqliteConnection db, Func<T> change, CancellationToken end)
    {
        T result;
        using (await WaitForTurn(db, end))
        using (SqliteTransaction transaction = Begin(db))
        {
            result = change();
            transaction.Commit();
        }
        await MakeLast();
        return result;
    }

    /// <summary>Whatever was committed outlives a power cut from here on. The disk takes longer than all else, so those who wait for it share its turns.</summary>
    public async Task MakeLast()
    {
        long own = Interlocked.Increment(ref _booked);
        await _disk.WaitAsync();
        try
        {
            if (_lasting >= own)
                return;
            long all = Interlocked.Read(ref _booked);
            using (SafeFileHandle log = File.OpenHandle($"{_file}-wal", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete))
                RandomAccess.FlushToDisk(log);
            _lasting = all;
        }
        finally
        {
            _disk.Release();
        }
    }

    public void Dispose()
    {
        using var db = new SqliteConnection(_source);
        SqliteConnection.ClearPool(db);
        _turn.Dispose();
        _disk.Dispose();
    }

    /// <summary>Each version is a script, and the file knows which of them it has had.</summary>
    static void BringUpToDate(SqliteConnection db)
    {
        for (int next = db.ExecuteScalar<int>("PRAGMA user_version") + 1; Packaged.Find($"{next}.sql") is { } script; next++)
        {
            using SqliteTransaction change = db.BeginTransaction();
            db.Execute($"{script}; PRAGMA user_version = {next}");
            change.Commit();
        }
    }

    sealed class Turn(SemaphoreSlim turn) : IDisposable
    {
        public void Dispose() => turn.Release();
    }
}
