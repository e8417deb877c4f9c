using Microsoft.AspNetCore.Http;
using Mirevale.Core.Startup;
using Mirevale.Online.Connection;

namespace Mirevale.Tests.Online.Connection;

public class PlainJsonClientTests
{
    [Theory]
    [InlineData(200, """{ "LatestVersion": "2.0" }""", "2.0", "2.0")]
    [InlineData(200, "null", "Can't parse response!", "Can't parse response!")]
    [InlineData(200, "<html>", "Can't parse response!", "Can't parse response!")]
    [InlineData(500, "{}", "Requets failed! Internal Server Error", "Request failed! HTTP 500: Internal Server Error")]
    [InlineData(304, "", "Can't parse response!", "Request failed! HTTP 304: Not Modified")]
    public void Responses_are_parsed_or_reported_as_errors(int status, string text, string gameResult, string serviceResult)
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer();
        server.Intercept = (call, _) =>
        {
            call.Response.StatusCode = status;
            return text == "" ? Task.CompletedTask : call.Response.WriteAsync(text);
        };
        Assert.StartsWith(gameResult, Get(new SimpleApi(server.Address)));
        Assert.StartsWith(serviceResult, Get(new SimpleApiNet(server.Address + "/", timeoutSeconds: 5)));
    }

    static string Get(PlainJsonClient client)
    {
        Task<Result<MainGameConfig>> response = client.Get<MainGameConfig>("/config");
        while (!response.IsCompleted)
            Loop.Frame(1);
        return response.Result is { Success: true, Value: { } value } ? value.LatestVersion! : response.Result.Error;
    }
}
