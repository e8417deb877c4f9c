using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Newtonsoft.Json;

namespace Mirevale.Tests.Server;

/// <summary>Sends requests to a server, including those the game would never send.</summary>
sealed class TestClient(TestServer server, string? token = null) : IDisposable
{
    readonly HttpClient _http = new() { BaseAddress = new(server.Address + "/"), DefaultRequestHeaders = { Authorization = token == null ? null : new AuthenticationHeaderValue("Bearer", token) } };

    public int Id { get; private init; }

    /// <summary>The headers sent with every request.</summary>
    public HttpRequestHeaders Headers => _http.DefaultRequestHeaders;

    /// <param name="playerId">The account to use, or null to create one.</param>
    public static TestClient SignIn(TestServer server, int? playerId = null)
    {
        using IServiceScope scope = server.Services.CreateScope();
        var players = scope.ServiceProvider.GetRequiredService<PlayerStore>();
        int id = playerId ?? players.Create();
        return new(server, players.SignIn(new AuthResponse(), id, scope.ServiceProvider.GetRequiredService<Tokens>()).Token) { Id = id };
    }

    public T Post<T>(string path, object? request = null, string key = "")
    {
        (int status, string text) = Send(path, JsonConvert.SerializeObject(request ?? new()), key);
        Assert.Equal(200, status);
        return JsonConvert.DeserializeObject<T>(text)!;
    }

    /// <param name="body">The JSON to post, or null for a GET request.</param>
    public (int Status, string Text) Send(string path, string? body = "{}", string key = "")
    {
        using var request = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, path);
        if (body != null)
            request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        if (key != "")
            request.Headers.Add("Idempotency-Key", key);
        using HttpResponseMessage response = _http.Send(request);
        return ((int)response.StatusCode, new StreamReader(response.Content.ReadAsStream()).ReadToEnd());
    }

    public PublishMapResponse Publish(byte[] package)
    {
        using var form = new MultipartFormDataContent { { new ByteArrayContent(package), "file", "map.zip" } };
        using HttpResponseMessage response = _http.Send(new(HttpMethod.Post, ApiPaths.MapsPublish) { Content = form });
        Assert.Equal(HttpStatusCode.OK, response.StatusCode);
        return JsonConvert.DeserializeObject<PublishMapResponse>(new StreamReader(response.Content.ReadAsStream()).ReadToEnd())!;
    }

    /// <summary>Downloads a file from an address the server has returned.</summary>
    public byte[] Download(string address)
    {
        using HttpResponseMessage response = _http.Send(new(HttpMethod.Get, address));
        Assert.Equal(HttpStatusCode.OK, response.StatusCode);
        return response.Content.ReadAsStream().ReadAtMost(int.MaxValue).ToArray();
    }

    public void Dispose() => _http.Dispose();
}
