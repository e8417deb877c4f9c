using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Mirevale.DevTools.Features;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.DevTools.Features;

public class FeaturesTests
{
    /// <summary>The server knows none of these calls without a session, and says so.</summary>
    [Theory]
    [InlineData(false, "There is no server.", "There is no server.", "There is no server.")]
    [InlineData(true, "Failed: ProtocolError, Error: Not Found, Code: 404", "/invite/ 404 Not Found\n", "401 Unauthorized")]
    public void A_refusal_is_a_result_and_the_device_is_described_to_nobody_else(bool hasServer, string stats, string invite, string upload)
    {
        using TestServer? server = hasServer ? new() : null;
        var sent = new ConcurrentQueue<string>();
        server?.Intercept = async (call, next) =>
        {
            call.Request.EnableBuffering();
            sent.Enqueue($"{call.Request.QueryString} {string.Join(' ', call.Request.Headers)} {await new StreamReader(call.Request.Body).ReadToEndAsync()}");
            call.Request.Body.Position = 0;
            await next(call);
        };
        using Play play = Open();
        TextWriter before = Console.Error;
        using var log = new StringWriter();
        Console.SetError(log);
        play.Tap("GET stats");
        play.Tap("GET invite");
        play.Tap("POST map");
        play.Until(static () => All().TrueForAll(static test => test is not ServerTest || test.Result.Text.Length > 3));
        Console.SetError(before);

        Assert.Equal(stats, Of<TestApi>().Result.Text);
        Assert.EndsWith(invite, Of<TestIpButton>().Result.Text);
        Assert.Equal(upload, Of<TestServerUpload>().Result.Text);
        Assert.Contains("\"canvasFingerprint\": ", $"{log}");
        Assert.DoesNotContain(sent, static text => text.Contains("canvasFingerprint"));
    }

    [Fact]
    public void A_box_turns_until_it_meets_the_other()
    {
        using Play play = Open();
        for (int i = 0; i < 12 && !Of<BoundsTest>().Intersect; i++)
            play.Tap("Intersects: False");
        play.Tap("Intersects: True");
        Assert.Equal(8, Of<BoundsTest>().Result.Text.Split(':').Length - 1);
    }

    [Theory]
    [InlineData("Jpg", false)]
    [InlineData("Png", false)]
    [InlineData("Square", true)]
    public void Pictures_become_square(string button, bool hasWhiteBars)
    {
        using Play play = Open();
        play.Tap(button);
        play.Until(static () => Of<TextureTest>().Source.Enabled);
        Texture square = Of<TextureTest>().Source.Texture!;
        Assert.Equal((256, 256, hasWhiteBars), (square.Width, square.Height, square.Pixels[0] == uint.MaxValue));
    }

    static T Of<T>() where T : FeatureTest => All().OfType<T>().Single();

    static List<FeatureTest> All()
    {
        var tests = new List<FeatureTest>();
        Scenes.All(tests);
        return tests;
    }

    static Play Open()
    {
        Play play = Play.Start("Dev_Features");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        play.Wait(0.5);
        return play;
    }
}
