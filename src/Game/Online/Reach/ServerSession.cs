using Mirevale.Core.Storage;
using Mirevale.Data.Records;
using Mirevale.Online.Api;
using Mirevale.Online.CloudSaves;
using Mirevale.Services.Links;

namespace Mirevale.Online.Reach;

/// <summary>All that the game knows from one server, and that means nothing elsewhere.</summary>
sealed class ServerSession
{
    /// <summary>The preferences that belong to it.</summary>
    static readonly string[] Keys = [.. ApiClient.SessionKeys, DeviceSecret.Key, InstallReferrer.Key];

    public Dictionary<string, string> Login = [];
    public int LastOnlineId;
    public PlayerModel? LatestModel;
    public ProfileModel? UnsentProfile;
    public DateTime? LastCloudSaveTime;
    public string? LastCloudSaveHash;
    public CloudSaveMark? SentCloudSave;

    /// <summary>When the game began that was played there.</summary>
    public DateTime? FirstSessionDate;

    /// <summary>Out of the preferences and the save.</summary>
    public static ServerSession Take()
    {
        (PlayerData player, MetaData meta) = (Game.Data.Player, Game.Data.Meta);
        return new()
        {
            Login = Keys.ToDictionary(static key => key, static key => Prefs.Text(key)),
            LastOnlineId = player.LastOnlineId,
            LatestModel = player.LatestModel,
            UnsentProfile = player.UnsentProfile,
            LastCloudSaveTime = meta.LastCloudSaveTime,
            LastCloudSaveHash = meta.LastCloudSaveHash,
            SentCloudSave = meta.SentCloudSave,
            FirstSessionDate = Game.Data.Stats.FirstSessionDate,
        };
    }

    /// <summary>Another game than the one that was played there doesn't go on from its save in the cloud, and must not bury it.</summary>
    public void Put()
    {
        foreach (string key in Keys)
            Prefs.Set(key, Login.GetValueOrDefault(key, ""));
        (PlayerData player, MetaData meta) = (Game.Data.Player, Game.Data.Meta);
        (player.LastOnlineId, player.LatestModel, player.UnsentProfile) = (LastOnlineId, LatestModel, UnsentProfile);
        (meta.LastCloudSaveTime, meta.LastCloudSaveHash, meta.SentCloudSave) = FirstSessionDate == Game.Data.Stats.FirstSessionDate ? (LastCloudSaveTime, LastCloudSaveHash, SentCloudSave) : default;
    }
}
