using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;

namespace Mirevale.Menus.Leaderboard;

/// <summary>Shows a player and what he has gained.</summary>
public class LeaderboardItemDrawer : Component
{
    public AccountPanelController PlayerDrawer;
    public Label ValueText;

    /// <summary>A step of the podium has its number by itself.</summary>
    public Label? RankText;

    /// <summary>Marks the player's own row.</summary>
    public SceneObject? IsLocalPlayerGroup;

    public void Draw(LeaderboardPlayerModel entry, LeaderboardType board)
    {
        bool isLocal = entry.PlayerId == Network.ApiClient!.PlayerManager.Current!.Id;
        var player = new PlayerProperty();
        player.SetPlayer(new()
        {
            Id = entry.PlayerId, Username = entry.Username, Role = entry.Role, IsOrbelle = entry.IsOrbelle,
            Profile = new() { BgIcon = entry.BgIcon, Icon = entry.Icon },
        });
        PlayerDrawer.Init(player, new() { UseRolePostfix = false, IsPlain = RankText == null, Postfix = isLocal && RankText != null ? $" ({MFormat.Localize("You")})" : "" });
        ValueText.Text = MFormat.Amount(entry.Value) + MFormat.TextIconStr($"{board}");
        RankText?.Text = MFormat.LeaderboardRank(entry.Rank);
        IsLocalPlayerGroup?.Active = isLocal;
    }

    internal static SceneObject Build() => Build(60, 52, UiKit.PanelImage("card"));

    /// <summary>At the foot of the list, whatever his rank.</summary>
    internal static LeaderboardItemDrawer BuildRequestee() => Build(76, 58, UiKit.PanelImage("card")).Get<LeaderboardItemDrawer>()!;

    static SceneObject Build(float height, float faceSize, Image background)
    {
        ProfileIconController face = ProfileIconController.Build(faceSize);
        ProfileNameController name = ProfileNameController.Build(withId: false);
        var row = new LeaderboardItemDrawer { ValueText = UiKit.Number(), RankText = UiKit.Number().Sized(width: 84), IsLocalPlayerGroup = UiKit.SelectionHighlight() };
        (row.RankText.Color, row.ValueText.Truncates) = (Palette.Muted, false);
        MButton button = UiKit.Button(row, new("row") { background, new Row { Spacing = 14, Padding = new(20, 0) }, row.IsLocalPlayerGroup, row.RankText.Object, face.Object, name.Growing().Object, row.ValueText.Object }).Sized(height: height);
        row.PlayerDrawer = AccountPanelController.Build(button, face, name);
        return row.Object;
    }
}
