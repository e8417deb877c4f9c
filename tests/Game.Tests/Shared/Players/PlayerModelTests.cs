using Mirevale.Data;

namespace Mirevale.Tests.Shared.Players;

public class PlayerModelTests
{
    [Fact]
    public void Each_role_adds_to_the_one_below()
    {
        Assert.Equal(
            [
                PermissionType.Player_Common, PermissionType.Comment_Publish, PermissionType.Map_Publish, PermissionType.Map_Download,
                PermissionType.Map_Rate, PermissionType.Store_Purchase, PermissionType.Comment_Remove, PermissionType.Player_Timeout,
            ],
            RoleUtils.Get(RoleType.Moderator).Permissions);
        Assert.Equal(12, RoleUtils.Get(RoleType.Admin).Permissions.Count);
        Assert.Empty(RoleUtils.Get(RoleType.Undefined).Permissions);
        Assert.Equal(PermissionType.Undefined, PermissionUtils.UsablePermissions[^1]);
    }

    [Fact]
    public void Statistics_are_added_up_by_their_exact_id()
    {
        var progress = new ProgressModel();
        List<long> told = [];
        progress.OnStatChanged += stat => told.Add(stat.Value);

        progress.Add("Coins", 5);
        progress.Add("Coins", 3);
        progress.Add("coins", 1);
        progress.Set("Coins", 2);

        Assert.Equal([5, 8, 1, 2], told);
        Assert.Equal(2, progress.Stats.Count);
    }

    [Fact]
    public void A_profile_takes_over_only_what_is_set()
    {
        var profile = new ProfileModel { Icon = "cat", BgIcon = "sea" };
        var news = new ProfileModel { Icon = "dog" };
        int changes = 0;
        profile.OnChanged += _ => changes++;

        Assert.Equal(new ProfileModel { Icon = "dog", BgIcon = "sea" }, ProfileModel.Combine(profile, news));
        Assert.Equal("cat", profile.Icon);
        profile.Apply(news);
        profile.Apply(new ProfileModel());
        profile.Apply(null);

        Assert.Equal(("dog", "sea", 1), (profile.Icon, profile.BgIcon, changes));
        Assert.True(profile != news && profile != null && (ProfileModel?)null == null);
    }

    [Fact]
    public void A_player_comes_back_from_json()
    {
        string json = JsonUtils.Serializer.Serialize(new PlayerModel { Id = 7, Role = RoleType.Player, CreatedAt = new DateTime(2025, 10, 1, 0, 0, 0, DateTimeKind.Utc) });

        Assert.DoesNotContain("Profile", json);
        PlayerModel player = JsonUtils.Serializer.Deserialize<PlayerModel>(json)!;
        Assert.Equal((7, RoleType.Player, 2025), (player.Id, player.Role, player.CreatedAt.Year));
        Assert.Empty(JsonUtils.Serializer.Deserialize<PlayerModel>("{}")!.ExternalAccounts);
    }
}
