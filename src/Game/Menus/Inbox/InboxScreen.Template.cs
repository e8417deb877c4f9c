using System.Text.RegularExpressions;
using Mirevale.Menus.Main;
using Mirevale.Online;

namespace Mirevale.Menus.Inbox;

public partial class InboxScreen
{
    ListRow<RewardDto> CreateRewardTile()
    {
        InboxRewardController card = InboxRewardController.Build();
        card.ClaimButton.OnClickEvent += () => Claim([card.ShownReward!]).Forget();
        _cards.Add(card);
        return new(card.ClaimButton, reward => card.Draw(reward, isClaimed: !Manager.IsUnclaimed(reward)));
    }

    ListRow<ServerMessageDto> CreateMessageRow()
    {
        InboxServerMessageController row = InboxServerMessageController.Build();
        row.Button.OnClickEvent += () => Read(row.Message);
        return new(row.Button, row.Draw);
    }

    /// <summary>Formats the reason for a reward. Replaces product IDs in braces with the products' names.</summary>
    internal static string FormatReason(string? message) => ProductIdPattern.Replace(RichText.Escape(message ?? ""), static match =>
        Game.contentManager.GetProductInfo(match.Groups[1].Value) is { } product ? $"\"{MFormat.ProductName(product, new())}\"" : match.Value);

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex ProductIdPattern { get; }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Capsule, InputAction.Inbox, "inbox", Open)
    {
        GetBadgeText = static () => Manager.InboxNotificationNumber.Value is var count and > 0 ? $"{count}" : null,
    };

    static void Open()
    {
        if (Network.MakeSureIsLogged(new(MFormat.FeatureName("Inbox"))))
            ScreenManager.inst.Create(new InboxScreenData());
    }

    [Screen(typeof(InboxScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new InboxScreen { CloseButton = UiKit.CloseButton(), ClaimAllButton = UiKit.Button("Inbox.ClaimAll", Palette.Sun, "gift").Sized(376, 96), Tabs = new() };
        screen.ClaimAllButton.Text!.FontSize = 36;
        screen.Rewards = UiKit.VirtualList(screen.CreateRewardTile, InboxRewardController.Height);
        screen.Rewards.TileWidth = InboxRewardController.Width;
        screen.Messages = UiKit.VirtualList(screen.CreateMessageRow);
        Label title = UiKit.Title("Menu.Inbox");
        SceneObject page = UiKit.Page(screen, title, screen.CloseButton,
            screen.RewardsTabGroup = UiKit.Column(CreateListOrNotice(screen.Rewards, screen.NoRewardsGroup = UiKit.EmptyListNotice("Inbox.NoRewards")), UiKit.Footer(screen.ClaimAllButton)).Growing(),
            screen.MessagesTabGroup = CreateListOrNotice(screen.Messages, screen.NoMessagesGroup = UiKit.EmptyListNotice("Inbox.NoMessages")));
        UiKit.AddToHeader(title, UiKit.Tabs(screen.Tabs, InboxTabs.BuildTab));
        UiKit.AddToHeader(screen.CloseButton, CurrencyType.Money, CurrencyType.Coins);   // most rewards contain these
        return page;
    }

    static SceneObject CreateListOrNotice(UiElement list, SceneObject notice) => new SceneObject("list") { new LayoutSize(0, 0) { Flexible = 1 }, new Column(), list.Object, notice };
}
