using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.AspNetCore.Mvc.Filters;
using Microsoft.AspNetCore.Mvc.Infrastructure;
using Microsoft.Data.Sqlite;

namespace Mirevale.Server.Core;

/// <summary>
/// Runs a call in a database transaction. Exceptions and HTTP errors roll it back, but responses with a <see cref="GameError"/> don't, so check everything before changing anything.
/// If a game repeats a call within a month because the response got lost, it receives the stored response and the call doesn't run again, unless it had changed nothing. For <see cref="ApiPaths.StoreSpend"/>, there is no time limit.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TransactionAttribute : Attribute, IAsyncActionFilter
{
    /// <summary>Whether the call can safely be repeated, so its responses needn't be stored.</summary>
    public bool IsIdempotent;

    public async Task OnActionExecutionAsync(ActionExecutingContext context, ActionExecutionDelegate next)
    {
        HttpContext http = context.HttpContext;
        var database = http.RequestServices.GetRequiredService<Database>();
        var db = http.RequestServices.GetRequiredService<SqliteConnection>();
        using (await database.LockForWriting(db, http.RequestAborted))
            await RunInTransaction(db, context, next);
        await database.FlushToDisk();
    }

    async Task RunInTransaction(SqliteConnection db, ActionExecutingContext context, ActionExecutionDelegate next)
    {
        HttpContext http = context.HttpContext;
        using SqliteTransaction transaction = Database.BeginTransaction(db);
        var call = new { player = http.User.GetPlayerId(), path = http.Request.Path.Value, key = http.Request.Headers["Idempotency-Key"].ToString() };
        bool isResponseKept = !IsIdempotent && call is { player: > PlayerModel.GuestId, key.Length: > 0 and <= 100 };
        if (isResponseKept && db.QuerySingleOrDefault<string>("SELECT text FROM answers WHERE player = @player AND path = @path AND key = @key", call) is { } storedResponse)
        {
            context.Result = CreateJsonResult(storedResponse);
            return;
        }
        long previousChanges = CountChanges(db);
        ActionExecutedContext executedCall = await next();
        if (executedCall.Exception != null || executedCall.Result is IStatusCodeActionResult { StatusCode: >= 400 })
            return;
        bool hasChangedAnything = CountChanges(db) > previousChanges;   // if not, the call can safely run again, and storing its response would only let players fill the disk
        if (isResponseKept && hasChangedAnything && executedCall.Result is ObjectResult { Value: { } response and not AuthResponse })   // never store tokens
        {
            string text = ApiJson.Serialize(response);
            db.Execute("INSERT INTO answers VALUES (@player, @path, @key, @time, @text)",
                new { call.player, call.path, call.key, time = http.RequestServices.GetRequiredService<TimeProvider>().GetUnixTime(), text });
            executedCall.Result = CreateJsonResult(text);
        }
        transaction.Commit();
    }

    static long CountChanges(SqliteConnection db) => db.ExecuteScalar<long>("SELECT total_changes()");

    static ContentResult CreateJsonResult(string text) => new() { Content = text, ContentType = "application/json" };
}
