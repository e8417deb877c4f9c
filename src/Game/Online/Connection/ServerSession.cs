using Mirevale.Core.Storage;
using Mirevale.Data.Records;
using Mirevale.Online.Api;
using Mirevale.Online.SignIn;
using Mirevale.Services.Links;

namespace Mirevale.Online.Connection;

/// <summary>Everything the game stores about the player on one server.</summary>
sealed class ServerSession
{
    /// <summary>The preference keys that belong to the session.</summary>
    static readonly string[] Keys = [.. ApiClient.SessionKeys, DeviceSecret.Key, LoginController_Email.LastAddressKey, InstallReferrer.Key];

    public Dictionary<string, string> Login = [];
    public int LastOnlineId;
    public PlayerModel? LatestModel;
    public ProfileModel? UnsentProfile;
    public string? Person;

    /// <summary>Copies the session from the preferences and the save.</summary>
    public static ServerSession Capture()
    {
        PlayerData player = Game.Data.Player;
        return new()
        {
            Login = Keys.ToDictionary(static key => key, static key => Prefs.Text(key)),
            LastOnlineId = player.LastOnlineId,
            LatestModel = player.LatestModel,
            UnsentProfile = player.UnsentProfile,
            Person = player.Person,
        };
    }

    public void Restore()
    {
        foreach (string key in Keys)
            Prefs.Set(key, Login.GetValueOrDefault(key, ""));
        Game.Data.Player.CopyAccountFrom(new() { LastOnlineId = LastOnlineId, LatestModel = LatestModel, UnsentProfile = UnsentProfile, Person = Person });
        Game.Data.Meta.LeaveServer();
    }
}
