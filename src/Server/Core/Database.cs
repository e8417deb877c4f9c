using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Mirevale.Server.Core;

/// <summary>The server's database. Any number of callers can read at the same time, while writers queue here instead of contending for SQLite's file lock.</summary>
public sealed class Database : IDisposable
{
    readonly SemaphoreSlim _writeLock = new(1), _flushLock = new(1);
    readonly string _file, _connectionString;
    long _commitCount, _flushedCommitCount;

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

    /// <summary>Acquires the write lock. Dispose the result to release it.</summary>
    /// <param name="db">The caller's connection. It's closed while waiting, so other calls can reuse it. Opening a new connection is slow.</param>
    public async Task<IDisposable> LockForWriting(SqliteConnection db, CancellationToken cancellationToken)
    {
        db.Close();
        await _writeLock.WaitAsync(cancellationToken);
        return new WriteLock(_writeLock);
    }

    /// <summary>Begins a write transaction. The caller must hold the write lock. Committed data may be lost in a power cut until <see cref="FlushToDisk"/> is called.</summary>
    public static SqliteTransaction BeginTransaction(SqliteConnection db)
    {
        db.Open();
        db.Execute("PRAGMA synchronous = NORMAL");
        return db.BeginTransaction();
    }

    /// <summary>Runs a change in a transaction. Don't use this in calls marked with <see cref="TransactionAttribute"/>: they already hold the write lock and would deadlock.</summary>
    public async Task<T> Write<T>(Func<SqliteConnection, T> change, CancellationToken cancellationToken)
    {
        using SqliteConnection db = Open();
        return await Write(db, () => change(db), cancellationToken);
    }

    /// <summary>Runs a change in a transaction, reusing the current call's connection. Meant for calls that don't always write.</summary>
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

    /// <summary>Flushes everything committed so far to disk, in case of a power cut. Flushing is slow, so concurrent callers share a flush.</summary>
    public async Task FlushToDisk()
    {
        long ownCommit = Interlocked.Increment(ref _commitCount);
        await _flushLock.WaitAsync();
        try
        {
            if (_flushedCommitCount >= ownCommit)
                return;
            long latestCommit = Interlocked.Read(ref _commitCount);
            using (SafeFileHandle log = File.OpenHandle($"{_file}-wal", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete))
                RandomAccess.FlushToDisk(log);
            _flushedCommitCount = latestCommit;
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

    /// <summary>Runs the migration scripts newer than the version stored in the database.</summary>
    static void Migrate(SqliteConnection db)
    {
        for (int version = db.ExecuteScalar<int>("PRAGMA user_version") + 1; EmbeddedFiles.ReadText($"{version}.sql") is { } script; version++)
        {
            using SqliteTransaction change = db.BeginTransaction();
            db.Execute($"{script}; PRAGMA user_version = {version}");
            change.Commit();
        }
    }

    sealed class WriteLock(SemaphoreSlim semaphore) : IDisposable
    {
        public void Dispose() => semaphore.Release();
    }
}
