namespace Engine.Tests;

public class StartTests
{
    [Fact]
    public void A_second_instance_hands_over_what_it_should_open()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using (SingleInstance first = SingleInstance.Claim(folder, [])!)
            for (int i = 0; i < 2; i++)
            {
                Assert.Null(SingleInstance.Claim(folder, ["/maps/a b.map", "https://example.org/1"]));
                var opened = new List<string>();
                SpinWait.SpinUntil(() =>
                {
                    if (first.TakeRequest() is { } request)
                        opened.Add(request);
                    return opened.Count == 2;
                }, 60_000);
                Assert.Equal(["/maps/a b.map", "https://example.org/1"], opened);
            }
        using (SingleInstance? next = SingleInstance.Claim(folder, []))
            Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_restarted_game_waits_until_the_first_instance_has_saved()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        SingleInstance first = SingleInstance.Claim(folder, [])!;
        Assert.Null(SingleInstance.Claim(folder, []));
        first.Close();
        bool isAwaited = false;
        new Thread(() =>
        {
            SpinWait.SpinUntil(static () => false, 1500);
            isAwaited = SingleInstance.IsAwaited(folder);
            first.Dispose();
        }).Start();
        using (SingleInstance? next = SingleInstance.Claim(folder, []))
            Assert.Equal((true, true), (next != null, isAwaited));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Command_line_options_are_parsed_or_rejected()
    {
        StartOptions options = StartOptions.Read(new(["--scene", "Harbor", "a.map", "--size", "640x360", "--seed", "-7", "--shot", "a.png", "--dev"]));
        Assert.Equal(("Harbor", "a.map", new(640, 360), -7, "a.png", true, true), (options.Scene, options.OpenRequests.Single(), options.Size, options.Seed, options.ScreenshotPath, options.Headless, options.DeveloperMode));
        foreach (string invalid in (string[])["--sede 7", "--seed", "--seed x", "--size 640", "--size 0x9", "--rate 0", "--date noon"])
            Assert.Throws<FormatException>(() => StartOptions.Read(new(invalid.Split(' '))));
    }
}
