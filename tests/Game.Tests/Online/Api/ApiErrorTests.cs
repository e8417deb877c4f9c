using Dapper;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Tests.Gameplay;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Online.Api;

public class ApiErrorTests
{
    const string Path = ApiPaths.LeaderboardGet;

    /// <param name="replies">The server's reply to each attempt. Any further attempt would succeed.</param>
    /// <param name="notice">The notification the player sees.</param>
    /// <param name="reports">The start of each error that is logged and reported.</param>
    [Theory]
    [InlineData("200", true, null)]
    [InlineData("500 200", true, null, "(Attemp 1/2) Exception Code:500: Internal Server Error, why")]
    [InlineData("500 500", false, "ResponseError.Unknown", "(Attemp 1/2) Exception Code:500", "(Attemp 2/2) Exception Code:500")]
    [InlineData("gone gone", false, "ResponseError.Unknown", "(Attemp 1/2) Exception Code:0", "(Attemp 2/2) Exception Code:0")]
    [InlineData("cut cut", false, "ResponseError.Unknown", "(Attemp 1/2) Exception Code:0", "(Attemp 2/2) Exception Code:0")]
    [InlineData("words words", false, "ResponseError.Unknown", "(Attemp 1/2) Exception executing request:\n", "(Attemp 2/2) Exception executing request:\n")]
    [InlineData("empty 200", true, null, "(Attemp 1/2) Exception Code:200")]
    [InlineData("500 late", false, "ResponseError.Timeout", "(Attemp 1/2) Exception Code:500", "(Attemp 2/2) Timeout Exception!\n")]
    [InlineData("403", false, null)]
    [InlineData("401 200", true, null)]
    [InlineData("401 401", false, null)]
    public void Calls_retry_and_report_errors(string replies, bool success, string? notice, params string[] reports)
    {
        using var server = new TestServer();
        using var log = new EngineLogRecorder();
        using Play play = Play.Start();
        play.AllowError(Path);
        List<string> reportedErrors = GameEventRecorder.Start();
        var remainingReplies = new Queue<string>(replies.Split(' '));
        server.Intercept = (call, next) => call.Request.Path == $"/{Path}" && remainingReplies.TryDequeue(out string? reply) ? Reply(call, reply) : next(call);
        var api = new ApiClient(server.Address + "/") { OnTokenExpiredAsync = static _ => Task.FromResult(true) };

        Response<LeaderboardGetResponse> response = play.WaitForResult(api.PostAsync<LeaderboardGetResponse>(Path, new LeaderboardGetRequest(), new() { TimeoutSeconds = 1 }));
        Assert.Equal((success, 0), (response.ResponseSuccess, remainingReplies.Count));
        Assert.Equal(replies.Split(' ').Length, server.RequestedPaths.Count(Path.Equals));
        Assert.Equal(replies.Split("401").Length - 1, log.Infos.Count(line => line.Contains($"{Path}' Unauthorized 401. Refreshing token")));
        string[] errors = [.. log.Errors.Select(line => line.Replace($"[ApiClient] '{Path}' ", ""))];
        Assert.Equal(errors, reportedErrors.Select(line => line.Replace($"OnServerError {Path} ", "")));
        Assert.Equal(reports, errors.Select((line, i) => i < reports.Length && line.StartsWith(reports[i]) ? reports[i] : line));
        var notices = new List<UINotification>();
        Scenes.All(notices);
        Assert.Equal(notice == null ? [] : [MFormat.Localize(notice)], notices.Select(static each => each.Text.Text));
    }

    [Fact]
    public void Null_lists_in_responses_become_empty_lists()
    {
        using var server = new TestServer();
        using Play play = Play.Start();
        server.Intercept = static (call, next) => call.Request.Path != $"/{ApiPaths.PlayerGet}" ? next(call)
            : call.Response.WriteAsync("""{ "Player": { "ExternalAccounts": null, "Progress": { "Stats": [null] } }, "Maps": null }""");
        PlayerDataResponse reply = play.WaitForResult(new ApiClient(server.Address + "/").PostAsync<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest())).Value!;
        Assert.Equal((0, 0, 0), (reply.Maps.Count, reply.Player!.ExternalAccounts.Count, reply.Player.Progress!.Stats.Count));
    }

    [Fact]
    public void Cancelled_calls_end_immediately_without_errors()
    {
        using var log = new EngineLogRecorder();
        using var server = new TestServer();
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        server.RequestedPaths.Clear();
        log.Infos.Clear();
        server.Intercept = static (call, _) => Reply(call, "late");
        long start = TimeProvider.System.GetTimestamp();
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(0.2));
        Assert.False(play.WaitForResult(Network.ApiClient!.FetchRewards(new(), timeout.Token)).ResponseSuccess);
        Assert.InRange(TimeProvider.System.GetElapsedTime(start).TotalSeconds, 0.1, 2);
        Assert.Equal([ApiPaths.RewardsFetch], server.RequestedPaths);
        Assert.DoesNotContain(log.Infos.Concat(log.Errors), static line => line.Contains(ApiPaths.RewardsFetch));
        Assert.Null(Scenes.First<UINotification>());
    }

    [Fact]
    public void Repeated_calls_are_executed_only_once()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Play.Start();
        play.AllowError(ApiPaths.StoreSpend);
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        int responsesToLose = 20;
        server.Intercept = async (call, next) =>
        {
            bool isLost = call.Request.Path == "/" + ApiPaths.StoreSpend && Interlocked.Decrement(ref responsesToLose) >= 0;
            if (isLost)
                call.Response.Body = Stream.Null;
            await next(call);
            if (isLost)
                call.Abort();
        };
        var request = new SpendCurrencyRequest { Currency = PlayerStats.Coins, Amount = 3 };
        var args = new RequestArgs { RetryCount = 21 };   // enough attempts even if one call loses every response
        Response<SpendCurrencyResponse>[] replies = play.WaitForResult(Task.WhenAll(Enumerable.Range(0, 20).Select(_ => Network.ApiClient!.TrySpendCurrency(request, args))));
        Assert.All(replies, static reply => Assert.Equal((SpendCurrencyResponse.Outcome.Success, 7), (reply.Value?.Type, reply.Value?.NewAmount)));

        using IServiceScope scope = server.Services.CreateScope();
        var db = scope.ServiceProvider.GetRequiredService<SqliteConnection>();
        Assert.Equal([7L, 7L], [db.ExecuteScalar<long>("SELECT coins FROM players WHERE id > 1"), db.ExecuteScalar<long>("SELECT sum(amount) FROM coin_moves")]);
    }

    static async Task Reply(HttpContext call, string reply)
    {
        switch (reply)
        {
            case "late":
                await Task.Delay(TimeSpan.FromSeconds(5), TimeProvider.System, call.RequestAborted).ContinueWith(static _ => { }, TaskScheduler.Default);
                break;
            case "empty":
                break;
            case "gone":
                call.Abort();
                break;
            case "cut":
                call.Response.ContentLength = 100;
                await call.Response.WriteAsync("{");
                await call.Response.Body.FlushAsync();
                call.Abort();
                break;
            case "words":
                await call.Response.WriteAsync("<html>Please log in</html>");
                break;
            default:
                call.Response.StatusCode = int.Parse(reply);
                await call.Response.WriteAsync(reply == "200" ? "{}" : "why");
                break;
        }
    }
}
