using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;

namespace Mirevale.Menus.Leaderboard;

/// <summary>A player's entry on a leaderboard.</summary>
public class LeaderboardItemDrawer : Component
{
    public AccountPanelController PlayerDrawer;
    public Label ValueText;
    public Label? RankText;   // null on the podium, where the steps already show the rank
    public SceneObject? IsLocalPlayerGroup;   // highlights the player's own entry

    public void Draw(LeaderboardPlayerModel entry, LeaderboardType type)
    {
        bool isLocal = entry.PlayerId == Network.ApiClient!.PlayerManager.Current!.Id;
        var player = new PlayerProperty();
        player.SetPlayer(new()
        {
            Id = entry.PlayerId, Username = entry.Username, Role = entry.Role, IsOrbelle = entry.IsOrbelle,
            Profile = new() { BgIcon = entry.BgIcon, Icon = entry.Icon },
        });
        PlayerDrawer.Init(player, new() { UseRolePostfix = false, OmitsRoleColor = RankText == null, Postfix = isLocal && RankText != null ? $" ({MFormat.Localize("You")})" : "" });
        ValueText.Text = MFormat.Amount(entry.Value) + MFormat.TextIconStr($"{type}");
        RankText?.Text = MFormat.LeaderboardRank(entry.Rank);
        IsLocalPlayerGroup?.Active = isLocal;
    }

    internal static SceneObject Build() => Build(60, 52, UiKit.PanelImage("card"));

    /// <summary>Creates the row at the bottom of the screen that shows the player's own rank.</summary>
    internal static LeaderboardItemDrawer BuildOwnRow() => Build(76, 58, UiKit.PanelImage("card")).Get<LeaderboardItemDrawer>()!;

    static SceneObject Build(float height, float iconSize, Image background)
    {
        ProfileIconController icon = ProfileIconController.Build(iconSize);
        ProfileNameController name = ProfileNameController.Build(withId: false);
        var row = new LeaderboardItemDrawer { ValueText = UiKit.Number(), RankText = UiKit.Number().Sized(width: 84), IsLocalPlayerGroup = UiKit.SelectionHighlight() };
        (row.RankText.Color, row.ValueText.Truncates) = (Palette.Muted, false);
        MButton button = UiKit.Button(row, new("row") { background, new Row { Spacing = 14, Padding = new(20, 0) }, row.IsLocalPlayerGroup, row.RankText.Object, icon.Object, name.Growing().Object, row.ValueText.Object }).Sized(height: height);
        row.PlayerDrawer = AccountPanelController.Build(button, icon, name);
        return row.Object;
    }
}
