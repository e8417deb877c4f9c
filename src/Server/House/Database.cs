using Dapper;
using Microsoft.Data.Sqlite;

namespace Mirevale.Server.House;

/// <summary>The server's database. Many may read at once; who writes waits here for his turn rather than at the file.</summary>
public sealed class Database : IDisposable
{
    readonly SemaphoreSlim _turn = new(1);
    readonly string _source;

    public Database(ServerFolder folder)
    {
        try
        {
            _source = DatabaseFile.Source(DatabaseFile.FindSound(folder));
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
    public async Task<IDisposable> WaitForTurn(CancellationToken end)
    {
        await _turn.WaitAsync(end);
        return new Turn(_turn);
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
        using IDisposable turn = await WaitForTurn(end);
        using SqliteTransaction transaction = db.BeginTransaction();
        T result = change();
        transaction.Commit();
        return result;
    }

    public void Dispose()
    {
        using var db = new SqliteConnection(_source);
        SqliteConnection.ClearPool(db);
        _turn.Dispose();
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
