using System.Net;
using System.Net.Sockets;
using System.Text;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Server.Saves;

public class CloudSaveTests
{
    /// <summary>The player has the game open on two computers, and both continue the same save.</summary>
    [Fact]
    public void Uploads_never_replace_a_newer_save()
    {
        using var server = new TestServer();
        using TestClient player = TestClient.SignIn(server);
        string[] addresses = [.. Enumerable.Range(0, 2).Select(_ => RequestUpload(player).PresignUploadUrl!)];
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.Conflict], addresses.Select(static address => Upload(address)));
        Assert.Equal(CloudSavePushResponse.Outcome.Outdated, RequestUpload(player).Type);
    }

    [Fact]
    public void Unfinished_uploads_cannot_fill_the_disk()
    {
        using var server = new TestServer();
        using TestClient player = TestClient.SignIn(server), neighbour = TestClient.SignIn(server);
        string address = RequestUpload(player).PresignUploadUrl!;
        TcpClient[] unfinished = [.. Enumerable.Range(0, 4).Select(_ => BeginUpload(new(address)))];
        Assert.Throws<TaskCanceledException>(() => Array.ForEach(new int[50], _ => Upload(address, 1)));   // the first ones can overtake the unfinished uploads
        Assert.Equal(HttpStatusCode.OK, Upload(RequestUpload(neighbour).PresignUploadUrl!, 3));   // from the same address
        Array.ForEach(unfinished, static connection => connection.Dispose());
        Assert.NotEqual(HttpStatusCode.TooManyRequests, Upload(address));
    }

    static CloudSavePushResponse RequestUpload(TestClient player) => player.Post<CloudSavePushResponse>(ApiPaths.CloudSavePush, new CloudSavePushRequest { IsLast = true });

    static TcpClient BeginUpload(Uri address)
    {
        var connection = new TcpClient(address.Host, address.Port);
        connection.GetStream().Write(Encoding.ASCII.GetBytes($"PUT {address.PathAndQuery} HTTP/1.1\r\nHost: {address.Authority}\r\nContent-Length: 9\r\n\r\n"));
        return connection;
    }

    static HttpStatusCode Upload(string address, double timeout = 100)
    {
        using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(timeout) };
        using HttpResponseMessage response = http.Send(new(HttpMethod.Put, address) { Content = new ByteArrayContent([7]) });
        return response.StatusCode;
    }
}
