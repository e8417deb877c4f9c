using Mirevale.Data;

namespace Mirevale.Tests.Shared.Players;

public class PlayerModelTests
{
    [Fact]
    public void Each_role_includes_the_permissions_below_it()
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
    public void Stats_add_up_and_their_ids_are_case_sensitive()
    {
        var progress = new ProgressModel();
        List<long> changes = [];
        progress.OnStatChanged += stat => changes.Add(stat.Value);

        progress.Add("Coins", 5);
        progress.Add("Coins", 3);
        progress.Add("coins", 1);
        progress.Set("Coins", 2);

        Assert.Equal([5, 8, 1, 2], changes);
        Assert.Equal(2, progress.Stats.Count);
    }

    [Fact]
    public void Profiles_only_take_over_fields_that_are_set()
    {
        var profile = new ProfileModel { Icon = "cat", BgIcon = "sea" };
        var update = new ProfileModel { Icon = "dog" };
        int changes = 0;
        profile.OnChanged += _ => changes++;

        Assert.Equal(new ProfileModel { Icon = "dog", BgIcon = "sea" }, ProfileModel.Combine(profile, update));
        Assert.Equal("cat", profile.Icon);
        profile.Apply(update);
        profile.Apply(new ProfileModel());
        profile.Apply(null);

        Assert.Equal(("dog", "sea", 1), (profile.Icon, profile.BgIcon, changes));
        Assert.True(profile != update && profile != null && (ProfileModel?)null == null);
    }

    [Fact]
    public void Players_can_be_restored_from_JSON()
    {
        string json = JsonUtils.Serializer.Serialize(new PlayerModel { Id = 7, Role = RoleType.Player, CreatedAt = new DateTime(2025, 10, 1, 0, 0, 0, DateTimeKind.Utc) });

        Assert.DoesNotContain("Profile", json);
        PlayerModel player = JsonUtils.Serializer.Deserialize<PlayerModel>(json)!;
        Assert.Equal((7, RoleType.Player, 2025), (player.Id, player.Role, player.CreatedAt.Year));
        Assert.Empty(JsonUtils.Serializer.Deserialize<PlayerModel>("{}")!.ExternalAccounts);
    }
}
