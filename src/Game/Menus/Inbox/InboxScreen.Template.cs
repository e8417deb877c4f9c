using System.Text.RegularExpressions;
using Mirevale.Menus.Main;
using Mirevale.Online;

namespace Mirevale.Menus.Inbox;

public partial class InboxScreen
{
    ListRow<RewardDto> RewardTile()
    {
        InboxRewardController card = InboxRewardController.Build();
        card.ClaimButton.OnClickEvent += () => Claim([card.Shown!]).Forget();
        _cards.Add(card);
        return new(card.ClaimButton, reward => card.Draw(reward, isClaimed: !Manager.IsUnclaimed(reward)));
    }

    ListRow<ServerMessageDto> MessageRow()
    {
        InboxServerMessageController row = InboxServerMessageController.Build();
        row.Button.OnClickEvent += () => Read(row.Message);
        return new(row.Button, row.Draw);
    }

    /// <summary>What stands in braces is the id of a product, whose name the player knows.</summary>
    internal static string Reason(string? message) => InBraces.Replace(RichText.Escape(message ?? ""), static id =>
        Game.contentManager.GetProductInfo(id.Groups[1].Value) is { } product ? $"\"{MFormat.ProductName(product, new())}\"" : id.Value);

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex InBraces { get; }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Capsule, InputAction.Inbox, "inbox", Open)
    {
        Badge = static () => Manager.InboxNotificationNumber.Value is var count and > 0 ? $"{count}" : null,
    };

    static void Open()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("Inbox"))))
            ScreenManager.inst.Create(new InboxScreenData());
    }

    [Screen(typeof(InboxScreenData))]
    static SceneObject Screen()
    {
        var screen = new InboxScreen { CloseButton = Make.CloseButton(), ClaimAllButton = Make.Button("Inbox.ClaimAll", Paint.Sun, "gift").Sized(376, 96), Tabs = new() };
        screen.ClaimAllButton.Text!.FontSize = 36;
        screen.Rewards = Make.LongList(screen.RewardTile, InboxRewardController.Height);
        screen.Rewards.TileWidth = InboxRewardController.Width;
        screen.Messages = Make.LongList(screen.MessageRow);
        Label title = Make.Title("Menu.Inbox");
        SceneObject page = Make.Page(screen, title, screen.CloseButton,
            screen.RewardsTabGroup = Make.Column(Holding(screen.Rewards, screen.NoRewardsGroup = Make.Nothing("Inbox.NoRewards")), Make.Footer(screen.ClaimAllButton)).Growing(),
            screen.MessagesTabGroup = Holding(screen.Messages, screen.NoMessagesGroup = Make.Nothing("Inbox.NoMessages")));
        Make.AddToHeader(title, Make.Tabs(screen.Tabs, InboxTabs.BuildTab));
        Make.AddToHeader(screen.CloseButton, CurrencyType.Money, CurrencyType.Coins);   // most presents hold these
        return page;
    }

    static SceneObject Holding(Element list, SceneObject nothing) => new SceneObject("list") { new LayoutSize(0, 0) { Flexible = 1 }, new Column(), list.Object, nothing };
}
