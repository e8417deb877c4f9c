using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using Newtonsoft.Json;

namespace Mirevale.Tests.Online.CloudSaves;

/// <summary>A computer on which the game can be started several times, by different players.</summary>
sealed class TestComputer(TestServer server) : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("computer").FullName;

    public TestServer Server => server;

    public string DataFolder => _folder;

    public static int CreatePlayer(TestServer server)
    {
        using IServiceScope call = server.Services.CreateScope();
        return call.ServiceProvider.GetRequiredService<PlayerStore>().Create();
    }

    /// <param name="address">The e-mail address, which identifies the player even if they get a new account.</param>
    public void SignIn(int player, string? address = null)
    {
        using IServiceScope call = server.Services.CreateScope();
        AuthResponse session = call.ServiceProvider.GetRequiredService<PlayerStore>().SignIn(new AuthResponse(), player, server.Services.GetRequiredService<Tokens>());
        string prefs = Path.Combine(_folder, "prefs.json");
        Dictionary<string, string> values = File.Exists(prefs) ? JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(prefs))! : [];
        (values["JwtToken"], values["JwtExpiration"], values["Server"]) = (session.Token!, "2100-01-01T00:00:00Z", server.Address);
        if (address != null)
            values["LastEmail"] = address;
        File.WriteAllText(prefs, JsonConvert.SerializeObject(values));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
