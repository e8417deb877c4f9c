using Dapper;
using Microsoft.Data.Sqlite;

namespace Mirevale.Server.House;

/// <summary>Clears away once a day what nobody will ask for again.</summary>
sealed class Sweeper(Database database, TimeProvider time, ILogger<Sweeper> log) : BackgroundService
{
    static readonly TimeSpan AnswersLive = TimeSpan.FromDays(30);

    protected override async Task ExecuteAsync(CancellationToken end)
    {
        for (; ; await Task.Delay(TimeSpan.FromDays(1), time, end))
            try
            {
                await Sweep(end);
            }
            catch (SqliteException e)
            {
                log.LogWarning("Nothing was cleared away: {Problem}", e.Message);
            }
    }

    async Task Sweep(CancellationToken end)
    {
        using IDisposable turn = await database.WaitForTurn(end);
        using SqliteConnection db = database.Open();
        db.Execute("DELETE FROM answers WHERE time < @before", new { before = (time.GetUtcNow() - AnswersLive).ToUnixTimeMilliseconds() });
    }
}
