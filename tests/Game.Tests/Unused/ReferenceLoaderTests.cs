using Microsoft.AspNetCore.Http;
using Mirevale.Tests.Online;
using Mirevale.Unused;

namespace Mirevale.Tests.Unused;

public class ReferenceLoaderTests
{
    [Fact]
    public void References_can_be_loaded_from_a_server()
    {
        using var server = new TestServer();
        server.Intercept = static (call, game) => call.Request.Path.StartsWithSegments("/lists", out PathString file)
            ? call.Response.SendFileAsync($"{Assets.Root}/SharedResources{file}")
            : game(call);
        Loop.Begin();
        var lists = new References(new ReferenceLoader_WebRequest($"{server.Address}/lists"));
        WaitFor(lists.Load());
        Assert.NotEmpty(lists.MapTags);
        Assert.Throws<HttpRequestException>(() => WaitFor(new ReferenceLoader_WebRequest(server.Address).LoadFile("nothing")));
    }

    static void WaitFor(Task work)
    {
        while (!work.IsCompleted)
            Loop.Frame(0.02);
        work.GetAwaiter().GetResult();
    }
}
