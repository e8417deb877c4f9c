using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.AspNetCore.Mvc.Filters;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Options;
using Newtonsoft.Json;

namespace Mirevale.Server.House;

/// <summary>
/// Marks a call that changes something: it is booked whole or not at all. A player's call that comes again, since its answer was late or lost,
/// changes nothing more and gets the same answer, for a month.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ChangesAttribute : Attribute, IAsyncActionFilter
{
    public async Task OnActionExecutionAsync(ActionExecutingContext context, ActionExecutionDelegate next)
    {
        HttpContext http = context.HttpContext;
        using IDisposable turn = await http.RequestServices.GetRequiredService<Database>().WaitForTurn(http.RequestAborted);
        var db = http.RequestServices.GetRequiredService<SqliteConnection>();
        using SqliteTransaction change = db.BeginTransaction();
        var call = new { player = Tokens.PlayerOf(http.User), path = http.Request.Path.Value, key = http.Request.Headers["Idempotency-Key"].ToString() };
        bool canComeAgain = call is { player: > 0, key.Length: > 0 and <= 100 };
        if (canComeAgain && db.QuerySingleOrDefault<string>("SELECT text FROM answers WHERE player = @player AND path = @path AND key = @key", call) is { } known)
        {
            context.Result = Json(known);
            return;
        }
        ActionExecutedContext done = await next();
        if (done.Exception != null || done.Result is not ObjectResult { Value: { } answer })
            return;
        string text = JsonConvert.SerializeObject(answer, http.RequestServices.GetRequiredService<IOptions<MvcNewtonsoftJsonOptions>>().Value.SerializerSettings);
        if (canComeAgain)
            db.Execute("INSERT INTO answers VALUES (@player, @path, @key, @time, @text)",
                new { call.player, call.path, call.key, time = http.RequestServices.GetRequiredService<TimeProvider>().GetUtcNow().ToUnixTimeMilliseconds(), text });
        change.Commit();
        done.Result = Json(text);
    }

    static ContentResult Json(string text) => new() { Content = text, ContentType = "application/json" };
}
