using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Newtonsoft.Json;

namespace Mirevale.Tests.Server;

/// <summary>Somebody who calls a server, and may send whatever he likes.</summary>
sealed class Visitor(TestServer server, string? token = null) : IDisposable
{
    readonly HttpClient _http = new() { BaseAddress = new(server.Address + "/"), DefaultRequestHeaders = { Authorization = token == null ? null : new AuthenticationHeaderValue("Bearer", token) } };

    public int Id { get; private init; }

    /// <summary>Of all his calls.</summary>
    public HttpRequestHeaders Headers => _http.DefaultRequestHeaders;

    /// <param name="known">Otherwise he makes an account.</param>
    public static Visitor Player(TestServer server, int? known = null)
    {
        using IServiceScope scope = server.Services.CreateScope();
        var players = scope.ServiceProvider.GetRequiredService<PlayerStore>();
        int id = known ?? players.Create();
        return new(server, players.SignIn(new AuthResponse(), id, scope.ServiceProvider.GetRequiredService<Tokens>()).Token) { Id = id };
    }

    public T Ask<T>(string path, object? request = null, string key = "")
    {
        (int status, string text) = Send(path, JsonConvert.SerializeObject(request ?? new()), key);
        Assert.Equal(200, status);
        return JsonConvert.DeserializeObject<T>(text)!;
    }

    /// <param name="body">Null for a call that only gets something.</param>
    public (int Status, string Text) Send(string path, string? body = "{}", string key = "")
    {
        using var call = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, path);
        if (body != null)
            call.Content = new StringContent(body, Encoding.UTF8, "application/json");
        if (key != "")
            call.Headers.Add("Idempotency-Key", key);
        using HttpResponseMessage answer = _http.Send(call);
        return ((int)answer.StatusCode, new StreamReader(answer.Content.ReadAsStream()).ReadToEnd());
    }

    public PublishMapResponse Publish(byte[] package)
    {
        using var form = new MultipartFormDataContent { { new ByteArrayContent(package), "file", "map.zip" } };
        using HttpResponseMessage answer = _http.Send(new(HttpMethod.Post, ApiPaths.MapsPublish) { Content = form });
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        return JsonConvert.DeserializeObject<PublishMapResponse>(new StreamReader(answer.Content.ReadAsStream()).ReadToEnd())!;
    }

    /// <summary>The file at an address that the server has given him.</summary>
    public byte[] Load(string address)
    {
        using HttpResponseMessage answer = _http.Send(new(HttpMethod.Get, address));
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        return answer.Content.ReadAsStream().ReadAtMost(int.MaxValue).ToArray();
    }

    public void Dispose() => _http.Dispose();
}
