using System.Net;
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
        string[] addresses = [.. Enumerable.Range(0, 2).Select(_ => Request().PresignUploadUrl!)];
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.Conflict], addresses.Select(Upload));
        Assert.Equal(CloudSavePushResponse.Outcome.Outdated, Request().Type);

        CloudSavePushResponse Request() => player.Post<CloudSavePushResponse>(ApiPaths.CloudSavePush, new CloudSavePushRequest { IsLast = true });
    }

    static HttpStatusCode Upload(string address)
    {
        using var http = new HttpClient();
        using HttpResponseMessage response = http.Send(new(HttpMethod.Put, address) { Content = new ByteArrayContent([7]) });
        return response.StatusCode;
    }
}
