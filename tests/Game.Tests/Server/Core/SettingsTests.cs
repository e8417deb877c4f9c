using Mirevale.Server.Core;

namespace Mirevale.Tests.Server.Core;

public class SettingsTests
{
    /// <summary>The host reads one line with the name of what he has to mend, before anybody can call.</summary>
    [Theory]
    [InlineData("Mail", """{ "Mail": null }""")]
    [InlineData("Mail", """{ "Mail": "smtp.example.org" }""")]
    [InlineData("Mail", """{ "Mail": [] }""")]
    [InlineData("Host", """{ "Mail": { "Host": null } }""")]
    [InlineData("Port", """{ "Mail": { "Port": "smtp" } }""")]
    [InlineData("Port", """{ "Mail": { "Host": "smtp.example.org", "Port": 0, "From": "game@example.org" } }""")]
    [InlineData("From", """{ "Mail": { "Host": "smtp.example.org" } }""")]
    [InlineData("PublicUrl", """{ "PublicUrl": "example.org" }""")]
    [InlineData("line 2", "{ \"Mail\": {\n")]
    public void What_is_wrong_ends_the_start(string name, string settings)
    {
        string path = Path.GetTempFileName();
        File.WriteAllText(path, settings);
        string told = Assert.Throws<HostException>(() => Settings.Read(path)).Message;
        File.Delete(path);
        Assert.StartsWith(path, told);
        Assert.Contains(name, told);
        Assert.DoesNotContain('\n', told);
    }
}
