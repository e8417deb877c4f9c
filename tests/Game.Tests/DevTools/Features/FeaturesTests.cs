using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Mirevale.DevTools.Features;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.DevTools.Features;

public class FeaturesTests
{
    /// <summary>The server refuses all of these calls, because there is no session.</summary>
    [Theory]
    [InlineData(false, "There is no server.", "There is no server.", "There is no server.")]
    [InlineData(true, "Failed: ProtocolError, Error: Not Found, Code: 404", "/invite/ 404 Not Found\n", "401 Unauthorized")]
    public void Failed_calls_show_their_error_and_device_info_stays_local(bool hasServer, string stats, string invite, string upload)
    {
        using TestServer? server = hasServer ? new() : null;
        var sentRequests = new ConcurrentQueue<string>();
        server?.Intercept = async (call, next) =>
        {
            call.Request.EnableBuffering();
            sentRequests.Enqueue($"{call.Request.QueryString} {string.Join(' ', call.Request.Headers)} {await new StreamReader(call.Request.Body).ReadToEndAsync()}");
            call.Request.Body.Position = 0;
            await next(call);
        };
        using Play play = OpenScene();
        TextWriter originalError = Console.Error;
        using var log = new StringWriter();
        Console.SetError(log);
        play.Tap("GET stats");
        play.Tap("GET invite");
        play.Tap("POST map");
        play.Until(static () => GetTests().TrueForAll(static test => test is not ServerTest || test.Result.Text.Length > 3));
        Console.SetError(originalError);

        Assert.Equal(stats, GetTest<TestApi>().Result.Text);
        Assert.EndsWith(invite, GetTest<TestIpButton>().Result.Text);
        Assert.Equal(upload, GetTest<TestServerUpload>().Result.Text);
        Assert.Contains("\"canvasFingerprint\": ", $"{log}");
        Assert.DoesNotContain(sentRequests, static text => text.Contains("canvasFingerprint"));
    }

    [Fact]
    public void Rotating_box_eventually_intersects_the_other()
    {
        using Play play = OpenScene();
        for (int i = 0; i < 12 && !GetTest<BoundsTest>().Intersect; i++)
            play.Tap("Intersects: False");
        play.Tap("Intersects: True");
        Assert.Equal(8, GetTest<BoundsTest>().Result.Text.Split(':').Length - 1);
    }

    [Theory]
    [InlineData("Jpg", false)]
    [InlineData("Png", false)]
    [InlineData("Square", true)]
    public void Images_become_square(string button, bool hasWhiteBars)
    {
        using Play play = OpenScene();
        play.Tap(button);
        play.Until(static () => GetTest<TextureTest>().Source.Enabled);
        Texture square = GetTest<TextureTest>().Source.Texture!;
        Assert.Equal((256, 256, hasWhiteBars), (square.Width, square.Height, square.Pixels[0] == uint.MaxValue));
    }

    static T GetTest<T>() where T : FeatureTest => GetTests().OfType<T>().Single();

    static List<FeatureTest> GetTests()
    {
        var tests = new List<FeatureTest>();
        Scenes.All(tests);
        return tests;
    }

    static Play OpenScene()
    {
        Play play = Play.Start("Dev_Features");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        return play;
    }
}
