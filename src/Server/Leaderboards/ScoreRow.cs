using Mirevale.Server.Core;

namespace Mirevale.Server.Leaderboards;

sealed class ScoreRow
{
    public int Id { get; set; }
    public RoleType Role { get; set; }
    public string? Name { get; set; }
    public string Profile { get; set; } = "{}";
    public long Value { get; set; }
    public long Rank { get; set; }

    /// <param name="rank">The player's rank, starting at 0.</param>
    public LeaderboardPlayerModel ToModel(long rank)
    {
        ProfileModel? profile = ApiJson.Deserialize<ProfileModel>(Profile);
        return new() { PlayerId = Id, Role = Role, Username = Name, Icon = profile?.Icon, BgIcon = profile?.BgIcon, Value = Value, Rank = rank };
    }
}
