using System.Text.RegularExpressions;
using Mirevale.Economy.Inbox;
using Mirevale.Menus.Main;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Inbox;

public partial class InboxScreen
{
    const float TileWidth = 300, TileHeight = 288, ReadAlpha = 0.6f;

    static readonly Dictionary<string, (string Icon, Color Color)> Topics = new()
    {
        ["Featured"] = ("medal", Paint.Sun), ["News"] = ("news", Paint.Tangerine), ["Report"] = ("shield", Paint.Sky), ["Contest"] = ("trophy", Paint.Mint), ["Welcome"] = ("flag", Paint.Violet),
    };

    ListRow<RewardDto> RewardTile()
    {
        RewardDto? shown = null;
        Label name = Make.Heading().Centered(), reason = Make.Body().Centered(), date = Make.Small().Centered();
        Image rays = Make.FillingPicture(), tick = Make.Picture(48);
        (rays.Sprite, rays.Color, tick.Sprite) = (Assets.Get<Sprite>("Menus/ceremony#rays"), Color.White.Faded(0.12f), Assets.Get<Sprite>("UI/panel#tick"));
        var drawer = new RewardDrawerBasic { Root = UiRect.Fill() };
        drawer.DrawersContainer = new("reward") { drawer.Root, drawer, new LayoutSize(0, 0) { Flexible = 1 } };
        var group = new UiGroup();
        MButton tile = Make.CardButton([new SceneObject("light") { UiRect.Fill(4).Floating(), rays.Object }, drawer.DrawersContainer, name, reason, date]);
        tile.Root.Object.Add(group);
        tile.Root.Object.Add(new SceneObject("claimed") { UiRect.At(Spot.TopRight, new(48), new(-12, -12)).Floating(), tick.Object });
        tile.OnClickEvent += () =>
        {
            if (Manager.UnclaimedRewards.Contains(shown!))
                Claim([shown!], tile.Object.Position).Forget();
        };
        return new(tile, reward =>
        {
            shown = reward;
            drawer.Draw(reward.Reward!);
            name.Text = reward.Reward is RewardLootbox { LootboxId: var id } ? MFormat.Localize(LootboxManager.inst.GetInfo(id).ProductNameLKey) : "";
            reason.Text = Reason(reward.Message);
            date.Text = MFormat.FormatCalendarDate(reward.CreatedAt);
            bool isClaimed = !Manager.UnclaimedRewards.Contains(reward);
            (group.Alpha, tick.Object.Active) = (isClaimed ? ReadAlpha : 1, isClaimed);
        });
    }

    ListRow<ServerMessageDto> MessageRow()
    {
        ServerMessageDto? shown = null;
        Label title = Make.Line(), date = Make.Small();
        Image icon = Make.Picture(36);
        var group = new UiGroup();
        UINotificationDrawer badge = Make.Badge();
        MButton row = Make.EntryButton([icon, Make.Column(title, date).Growing(), Make.Icon("next", 32)]).With(badge);
        row.Root.Object.Add(group);
        row.OnClickEvent += () => Read(shown!);
        return new(row, message =>
        {
            shown = message;
            (string picture, icon.Color) = Topics.GetValueOrDefault(message.Topic ?? "", ("inbox", Paint.Cream));
            icon.Sprite = Assets.Get<Sprite>("UI/icons#" + picture);
            (title.Text, date.Text) = (RichText.Escape(message.Title ?? ""), MFormat.FormatCalendarDateAndTime(message.CreatedAt));
            group.Alpha = message.IsRead ? ReadAlpha : 1;
            badge.Draw(!message.IsRead, null);
        });
    }

    /// <summary>What stands in braces is the id of a product, whose name the player knows.</summary>
    internal static string Reason(string? message) => InBraces.Replace(RichText.Escape(message ?? ""), static id =>
        Game.contentManager.GetProductInfo(id.Groups[1].Value) is { } product ? $"\"{MFormat.ProductName(product, new())}\"" : id.Value);

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex InBraces { get; }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Capsule, "Inbox", "inbox", Open)
    {
        Badge = static () => Manager.InboxNotificationNumber.Value is var count and > 0 ? $"{count}" : null,
    };

    static void Open()
    {
        if (FlowManager.MakeSureIsLogged(new(MFormat.FeatureName("Inbox"))))
            ScreenManager.inst.Create(new InboxScreenData());
    }

    [Screen(typeof(InboxScreenData))]
    static SceneObject Screen()
    {
        var screen = new InboxScreen { CloseButton = Make.CloseButton(), ClaimAllButton = Make.Button("Inbox.ClaimAll", Paint.Sun, "gift").Sized(376, 96), Tabs = new() };
        screen.ClaimAllButton.Text!.FontSize = 36;
        screen.Rewards = Make.LongList(screen.RewardTile, TileHeight);
        screen.Rewards.TileWidth = TileWidth;
        screen.Messages = Make.LongList(screen.MessageRow);
        Label title = Make.Title("Menu.Inbox");
        SceneObject page = Make.Page(screen, title, Make.Row(Make.Tabs(screen.Tabs, InboxTabs.BuildTab).Growing(), screen.CloseButton).Growing(),
            screen.RewardsTabGroup = Make.Column(Holding(screen.Rewards, screen.NoRewardsGroup = Make.Nothing("Inbox.NoRewards")), Make.Footer(screen.ClaimAllButton)).Growing(),
            screen.MessagesTabGroup = Holding(screen.Messages, screen.NoMessagesGroup = Make.Nothing("Inbox.NoMessages")));
        title.Sized();   // the tabs follow it
        return page;
    }

    static SceneObject Holding(Element list, SceneObject nothing) => new SceneObject("list") { new LayoutSize(0, 0) { Flexible = 1 }, new Column(), list.Object, nothing };
}
