using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Mirevale.Server.House;

/// <summary>The server's database. Many may read at once; who writes waits here for his turn rather than at the file.</summary>
public sealed class Database : IDisposable
{
    readonly SemaphoreSlim _writeLock = new(1), _flushLock = new(1);
    readonly string _file, _connectionString;
    long _committed, _flushed;

    public Database(ServerFolder folder)
    {
        try
        {
            _file = DatabaseFile.FindOrRestore(folder);
            _connectionString = DatabaseFile.GetConnectionString(_file);
            using SqliteConnection db = Open();
            db.Execute("PRAGMA journal_mode = WAL");
            Migrate(db);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new HostException($"The server's database can't be opened: {e.Message}");
        }
    }

    public SqliteConnection Open()
    {
        var db = new SqliteConnection(_connectionString);
        db.Open();
        return db;
    }

    /// <summary>Until it is disposed, nobody else writes.</summary>
    /// <param name="db">Lent to others meanwhile: they would have to wait for new ones, which are slow to open.</param>
    public async Task<IDisposable> LockForWriting(SqliteConnection db, CancellationToken cancellationToken)
    {
        db.Close();
        await _writeLock.WaitAsync(cancellationToken);
        return new WriteLock(_writeLock);
    }

    /// <summary>For who has his turn. What he commits is on the disk only after <see cref="FlushToDisk"/>.</summary>
    public static SqliteTransaction BeginTransaction(SqliteConnection db)
    {
        db.Open();
        db.Execute("PRAGMA synchronous = NORMAL");
        return db.BeginTransaction();
    }

    /// <summary>All of it counts, or nothing. A call that is marked as a change has its turn already, and would wait here for itself.</summary>
    public async Task<T> Write<T>(Func<SqliteConnection, T> change, CancellationToken cancellationToken)
    {
        using SqliteConnection db = Open();
        return await Write(db, () => change(db), cancellationToken);
    }

    /// <summary>For a call that changes something only now and then.</summary>
    public async Task<T> Write<T>(SqliteConnection db, Func<T> change, CancellationToken cancellationToken)
    {
        T result;
        using (await LockForWriting(db, cancellationToken))
        using (SqliteTransaction transaction = BeginTransaction(db))
        {
            result = change();
            transaction.Commit();
        }
        await FlushToDisk();
        return result;
    }

    /// <summary>Whatever was committed outlives a power cut from here on. The disk takes longer than all else, so those who wait for it share its turns.</summary>
    public async Task FlushToDisk()
    {
        long own = Interlocked.Increment(ref _committed);
        await _flushLock.WaitAsync();
        try
        {
            if (_flushed >= own)
                return;
            long all = Interlocked.Read(ref _committed);
            using (SafeFileHandle log = File.OpenHandle($"{_file}-wal", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete))
                RandomAccess.FlushToDisk(log);
            _flushed = all;
        }
        finally
        {
            _flushLock.Release();
        }
    }

    public void Dispose()
    {
        using var db = new SqliteConnection(_connectionString);
        SqliteConnection.ClearPool(db);
        _writeLock.Dispose();
        _flushLock.Dispose();
    }

    /// <summary>Each version is a script, and the file knows which of them it has had.</summary>
    static void Migrate(SqliteConnection db)
    {
        for (int next = db.ExecuteScalar<int>("PRAGMA user_version") + 1; EmbeddedFiles.ReadText($"{next}.sql") is { } script; next++)
        {
            using SqliteTransaction change = db.BeginTransaction();
            db.Execute($"{script}; PRAGMA user_version = {next}");
            change.Commit();
        }
    }

    sealed class WriteLock(SemaphoreSlim semaphore) : IDisposable
    {
        public void Dispose() => semaphore.Release();
    }
}
