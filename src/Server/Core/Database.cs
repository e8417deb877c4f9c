using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Mirevale.Server.Core;

/// <summary>The server's database. Any number of callers can read at once; writers queue here instead of at the file.</summary>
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

    /// <summary>Waits until nobody else is writing. Dispose the result to let the next writer in.</summary>
    /// <param name="db">Closed while waiting, so others can use its connection. Opening new ones is slow.</param>
    public async Task<IDisposable> LockForWriting(SqliteConnection db, CancellationToken cancellationToken)
    {
        db.Close();
        await _writeLock.WaitAsync(cancellationToken);
        return new WriteLock(_writeLock);
    }

    /// <summary>Requires the write lock. Commits are safe on disk only after <see cref="FlushToDisk"/>.</summary>
    public static SqliteTransaction BeginTransaction(SqliteConnection db)
    {
        db.Open();
        db.Execute("PRAGMA synchronous = NORMAL");
        return db.BeginTransaction();
    }

    /// <summary>Runs a change in a transaction. Calls marked with <see cref="TransactionAttribute"/> already hold the write lock and would wait for themselves.</summary>
    public async Task<T> Write<T>(Func<SqliteConnection, T> change, CancellationToken cancellationToken)
    {
        using SqliteConnection db = Open();
        return await Write(db, () => change(db), cancellationToken);
    }

    /// <summary>Like the other overload, but reuses the call's connection. For calls that only sometimes change something.</summary>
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

    /// <summary>Makes everything committed so far survive a power cut. Flushing is slow, so callers that wait together share a flush.</summary>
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

    /// <summary>Runs the scripts of all newer versions. The database stores which version it has reached.</summary>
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
