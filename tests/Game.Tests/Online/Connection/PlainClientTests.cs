using Microsoft.AspNetCore.Http;
using Mirevale.Core.Startup;
using Mirevale.Online.Connection;

namespace Mirevale.Tests.Online.Connection;

public class PlainClientTests
{
    [Theory]
    [InlineData(200, """{ "LatestVersion": "2.0" }""", "2.0", "2.0")]
    [InlineData(200, "null", "Can't parse response!", "Can't parse response!")]
    [InlineData(200, "<html>", "Can't parse response!", "Can't parse response!")]
    [InlineData(500, "{}", "Requets failed! Internal Server Error", "Request failed! HTTP 500: Internal Server Error")]
    [InlineData(304, "", "Can't parse response!", "Request failed! HTTP 304: Not Modified")]
    public void An_answer(int status, string text, string ofTheGame, string ofOthers)
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer();
        server.Trouble = (call, _) =>
        {
            call.Response.StatusCode = status;
            return text == "" ? Task.CompletedTask : call.Response.WriteAsync(text);
        };
        Assert.StartsWith(ofTheGame, Get(new SimpleApi(server.Address)));
        Assert.StartsWith(ofOthers, Get(new SimpleApiNet(server.Address + "/", timeoutSeconds: 5)));
    }

    static string Get(PlainJsonClient client)
    {
        Task<Result<MainGameConfig>> answer = client.Get<MainGameConfig>("/config");
        while (!answer.IsCompleted)
            Loop.Frame(1);
        return answer.Result is { Success: true, Value: { } value } ? value.LatestVersion! : answer.Result.Error;
    }
}
