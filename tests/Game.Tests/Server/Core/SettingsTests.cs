using Mirevale.Server.Core;

namespace Mirevale.Tests.Server.Core;

public class SettingsTests
{
    /// <summary>An invalid setting stops the server, which prints a single line that names it.</summary>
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
    public void Invalid_settings_stop_the_server_with_a_clear_error(string name, string settings)
    {
        string path = Path.GetTempFileName();
        File.WriteAllText(path, settings);
        string error = Assert.Throws<HostException>(() => Settings.Read(path)).Message;
        File.Delete(path);
        Assert.StartsWith(path, error);
        Assert.Contains(name, error);
        Assert.DoesNotContain('\n', error);
    }
}
