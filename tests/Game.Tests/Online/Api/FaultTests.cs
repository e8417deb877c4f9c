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

public class FaultTests
{
    const string Path = ApiPaths.LeaderboardGet;

    /// <param name="answers">To each attempt; after them there would be a good one.</param>
    /// <param name="notice">What the player reads.</param>
    /// <param name="reports">How what is logged and told to the game's makers begins.</param>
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
    public void A_call_that_meets(string answers, bool success, string? notice, params string[] reports)
    {
        using var server = new TestServer();
        using var log = new EngineLines();
        using Play play = Play.Start();
        play.AllowError(Path);
        List<string> told = ToldEvents.Listen();
        var left = new Queue<string>(answers.Split(' '));
        server.Trouble = (call, next) => call.Request.Path == $"/{Path}" && left.TryDequeue(out string? answer) ? Answer(call, answer) : next(call);
        var api = new ApiClient(server.Address + "/") { OnTokenExpiredAsync = static _ => Task.FromResult(true) };

        Response<LeaderboardGetResponse> response = play.Result(api.PostAsync<LeaderboardGetResponse>(Path, new LeaderboardGetRequest(), new() { TimeoutSeconds = 1 }));
        Assert.Equal((success, 0), (response.ResponseSuccess, left.Count));
        Assert.Equal(answers.Split(' ').Length, server.Calls.Count(Path.Equals));
        Assert.Equal(answers.Split("401").Length - 1, log.Infos.Count(line => line.Contains($"{Path}' Unauthorized 401. Refreshing token")));
        string[] errors = [.. log.Errors.Select(line => line.Replace($"[ApiClient] '{Path}' ", ""))];
        Assert.Equal(errors, told.Select(line => line.Replace($"OnServerError {Path} ", "")));
        Assert.Equal(reports, errors.Select((line, i) => i < reports.Length && line.StartsWith(reports[i]) ? reports[i] : line));
        var notices = new List<UINotification>();
        Scenes.All(notices);
        Assert.Equal(notice == null ? [] : [MFormat.Localize(notice)], notices.Select(static each => each.Text.Text));
    }

    [Fact]
    public void Where_a_strange_server_says_null_lists_are_empty()
    {
        using var server = new TestServer();
        using Play play = Play.Start();
        server.Trouble = static (call, next) => call.Request.Path != $"/{ApiPaths.PlayerGet}" ? next(call)
            : call.Response.WriteAsync("""{ "Player": { "ExternalAccounts": null, "Progress": { "Stats": [null] } }, "Maps": null }""");
        PlayerDataResponse answer = play.Result(new ApiClient(server.Address + "/").PostAsync<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest())).Value!;
        Assert.Equal((0, 0, 0), (answer.Maps.Count, answer.Player!.ExternalAccounts.Count, answer.Player.Progress!.Stats.Count));
    }

    [Fact]
    public void A_cancelled_call_ends_at_once_in_silence()
    {
        using var log = new EngineLines();
        using var server = new TestServer();
        using Play play = Play.Start();
        play.Until(static () => Network.ApiClient!.IsLoggedIn.Value);
        server.Calls.Clear();
        log.Infos.Clear();
        server.Trouble = static (call, _) => Answer(call, "late");
        long start = TimeProvider.System.GetTimestamp();
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(0.2));
        Assert.False(play.Result(Network.ApiClient!.FetchRewards(new(), patience.Token)).ResponseSuccess);
        Assert.InRange(TimeProvider.System.GetElapsedTime(start).TotalSeconds, 0.1, 2);
        Assert.Equal([ApiPaths.RewardsFetch], server.Calls);
        Assert.DoesNotContain(log.Infos.Concat(log.Errors), static line => line.Contains(ApiPaths.RewardsFetch));
        Assert.Null(Scenes.First<UINotification>());
    }

    [Fact]
    public void Twenty_copies_of_a_call_whose_answers_are_lost_change_the_server_once()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Play.Start();
        play.AllowError(ApiPaths.StoreSpend);
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        int toLose = 20;
        server.Trouble = async (call, next) =>
        {
            bool isLost = call.Request.Path == "/" + ApiPaths.StoreSpend && Interlocked.Decrement(ref toLose) >= 0;
            if (isLost)
                call.Response.Body = Stream.Null;
            await next(call);
            if (isLost)
                call.Abort();
        };
        var request = new SpendCurrencyRequest { Currency = PlayerStats.Coins, Amount = 3 };
        var args = new RequestArgs { RetryCount = 21 };   // one of them may lose every answer
        Response<SpendCurrencyResponse>[] answers = play.Result(Task.WhenAll(Enumerable.Range(0, 20).Select(_ => Network.ApiClient!.TrySpendCurrency(request, args))));
        Assert.All(answers, static answer => Assert.Equal((SpendCurrencyResponse.Outcome.Success, 7), (answer.Value?.Type, answer.Value?.NewAmount)));

        using IServiceScope scope = server.Services.CreateScope();
        var db = scope.ServiceProvider.GetRequiredService<SqliteConnection>();
        Assert.Equal([7L, 7L], [db.ExecuteScalar<long>("SELECT coins FROM players WHERE id > 1"), db.ExecuteScalar<long>("SELECT sum(amount) FROM coin_moves")]);
    }

    static async Task Answer(HttpContext call, string answer)
    {
        switch (answer)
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
                call.Response.StatusCode = int.Parse(answer);
                await call.Response.WriteAsync(answer == "200" ? "{}" : "why");
                break;
        }
    }
}
