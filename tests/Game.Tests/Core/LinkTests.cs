namespace Mirevale.Tests.Core;

public class LinkTests
{
    [Theory]
    [InlineData("https://example.org/update?from=1.2", true)]
    [InlineData("http://example.org", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("--help https://example.org", false)]
    public void Only_web_addresses_are_opened(string link, bool isOpened)
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();
        Game.OpenURL(link);
        Assert.Equal(isOpened ? (1, 0) : (0, 1), (log.Infos.Count(line => line.StartsWith("Link opened")), log.Errors.Count));
    }
}
