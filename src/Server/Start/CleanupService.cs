using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;

namespace Mirevale.Server.Start;

/// <summary>Deletes expired data and backs up the database once a day, because a server may run for months without a restart.</summary>
sealed class CleanupService(Database database, ServerFolder folder, MapStorage maps, TimeProvider time, ILogger<CleanupService> log) : BackgroundService
{
    static readonly TimeSpan ResponseLifetime = TimeSpan.FromDays(30), CodeLifetime = TimeSpan.FromDays(1);

    protected override async Task ExecuteAsync(CancellationToken cancellationToken)
    {
        for (int day = 0; ; day++, await WaitForNextDay(cancellationToken))
            try
            {
                await database.Write(DeleteExpired, cancellationToken);
                if (day > 0 && !DatabaseFile.TryBackUp(folder))   // not on the first day, because a backup was already made at startup
                    log.LogError("The database is damaged. The next start will restore the last intact backup.");
            }
            catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
            {
                log.LogWarning("The daily cleanup and backup failed: {Error}", e.Message);
            }
    }

    /// <summary>Waits until a day has passed on the clock. A single long delay would last for weeks on a laptop, because timers stop while it sleeps.</summary>
    async Task WaitForNextDay(CancellationToken cancellationToken)
    {
        for (DateTimeOffset start = time.GetUtcNow(); (time.GetUtcNow() - start).Duration() < TimeSpan.FromDays(1);)   // counts backwards too, in case the clock was ahead and is corrected
            await Task.Delay(TimeSpan.FromMinutes(10), time, cancellationToken);
    }

    /// <summary>Deletes orphaned maps, old responses and expired codes. Keeps responses to payments until the player is deleted, because a game may retry a payment months later.</summary>
    internal int DeleteExpired(SqliteConnection db)
    {
        maps.RemoveOrphans(db, time);
        return db.Execute("""
            DELETE FROM answers WHERE time < @answers AND (path <> @payments OR player NOT IN (SELECT id FROM players));
            DELETE FROM mail_codes WHERE time < @codes;
            DELETE FROM admin_codes WHERE time < @codes
            """, new { answers = time.GetUnixTimeAgo(ResponseLifetime), payments = $"/{ApiPaths.StoreSpend}", codes = time.GetUnixTimeAgo(CodeLifetime) });
    }
}
