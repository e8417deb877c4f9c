using Microsoft.AspNetCore.Http;
using Mirevale.Unused;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Unused;

public class ReferenceLoaderTests
{
    [Fact]
    public void The_shared_lists_also_come_over_the_web()
    {
        using var server = new TestServer();
        server.Trouble = static (call, game) => call.Request.Path.StartsWithSegments("/lists", out PathString file)
            ? call.Response.SendFileAsync($"{Assets.Root}/SharedResources{file}")
            : game(call);
        Loop.Begin();
        var lists = new References(new ReferenceLoader_WebRequest($"{server.Address}/lists"));
        Finish(lists.Load());
        Assert.NotEmpty(lists.MapTags);
        Assert.Throws<HttpRequestException>(() => Finish(new ReferenceLoader_WebRequest(server.Address).LoadFile("nothing")));
    }

    static void Finish(Task work)
    {
        while (!work.IsCompleted)
            Loop.Frame(0.02);
        work.GetAwaiter().GetResult();
    }
}
