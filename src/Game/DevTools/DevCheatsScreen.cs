using Mirevale.Data.AssetRefs;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.Products;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Online;
using Mirevale.Progression.Levels;
using Mirevale.Services.Reviews;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.DevTools;

/// <summary>Lets developers unlock everything players have to earn. The screen opens in any scene after a few quick taps in the upper right corner of the window.</summary>
public class DevCheatsScreen : UIContainer
{
    /// <summary>The size of the corner that opens the screen, as a fraction of the window's shorter side.</summary>
    const float CornerSize = 0.25f;

    const int ConsoleMoneyAmount = 100_000, TestCoinAmount = 10;

    public CloseButton CloseButton;
    public MButton TestReview;
    public MButton UnlockAllLevels;
    public MButton UnlockAllItems;
    public MButton AddMoneyButton;

    public int addMoneyAmount = 10_000;

    /// <summary>How many taps per second it takes to open the screen.</summary>
    public float pressPerSec = 4;

    float pressCounter;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        TestReview.OnClickEvent += ReviewSystem.TestReview;
        TestReview.OnClickEvent += Hide;   // otherwise, this screen would cover the review dialog
        UnlockAllLevels.OnClickEvent += UnlockLevels;
        UnlockAllItems.OnClickEvent += UnlockItems;
        AddMoneyButton.OnClickEvent += () => AddMoney(addMoneyAmount, AddMoneyButton.Object.Position);
    }

    public override void OnShow() => AddMoneyButton.Text!.Text = MFormat.Localize("button.add_currency", MFormat.MoneyStr(addMoneyAmount));

    public override void OnHide()
    {
    }

    /// <summary>Requests a test reward. Only works on development servers, and only for players with an account there.</summary>
    [ConsoleAction(0)]
    public static void TestRewarded() => FetchTestReward().Forget();

    [ConsoleAction(0)]
    public static void UnlockLevels()
    {
        LevelManager.Inst.UnlockAllLevels();
        ShowNotification(MFormat.Localize("notification.all_levels_unlocked"));
    }

    [ConsoleAction(0)]
    public static void CompleteLevels()
    {
        LevelManager.Inst.CompleteAllLevels();
        ShowNotification(MFormat.Localize("notification.all_levels_unlocked"));
    }

    [ConsoleAction(0)]
    public static void AllStars()
    {
        foreach (LevelInfo level in Game.contentManager.LevelInfos)
        {
            LevelData data = LevelManager.Inst.GetLevelData(level.Id);
            (data.Wins, data.BestStars) = (1, 3);
        }
        PlayModeManager.Inst.UpdatePlayModesData();
    }

    [ConsoleAction(0)]
    public static void UnlockItems()
    {
        foreach (ProductInfo product in Game.contentManager.AllProductsInfo)
            EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData(product.ProductId)!);
        ShowNotification(MFormat.Localize("notification.unlock_all_items"));
    }

    [ConsoleAction(0)]
    public static void AddMoney() => AddMoney(ConsoleMoneyAmount, from: default);

    protected override void OnFrame()
    {
        if (!IsOpen && Input.Pointer.Released && IsInCorner(Input.Pointer.Position) && (pressCounter += 1 / pressPerSec) > 1)
        {
            pressCounter = 0;
            Show();
        }
        pressCounter = Math.Max(0, pressCounter - Clock.RealDelta);
    }

    static bool IsInCorner(Vector2 point)
    {
        Vector2 toCorner = App.Size - point;
        return Math.Max(toCorner.X, toCorner.Y) < CornerSize * Math.Min(App.Size.X, App.Size.Y);
    }

    static async Task FetchTestReward()
    {
        if (!(await Network.ApiClient!.TestReward(new() { Currency = PlayerStats.Coins, Amount = TestCoinAmount }, new() { ShouldNotifyPlayer = false })).ResponseSuccess)
        {
            UINotificationManager.inst.Create(MFormat.Localize("DevCheats.NoTestReward"), MAssets.Colors.TextNotificationRed, "Default");
            return;
        }
        ShowNotification(MFormat.Localize("CheckRewardInInbox"));
        await After.RealSeconds(0.5);
        InboxManager.Inst.FetchRewards().Forget();
    }

    /// <param name="from">The position the money flies from, in pixels.</param>
    static void AddMoney(int amount, Vector2 from)
    {
        EconomyManager.Inst.Add(new(CurrencyType.Money, amount), new() { SpawnParticles = true, ParticlesSpawnPosition = from });
        ShowNotification(MFormat.Localize("notification.money_added"));
    }

    static void ShowNotification(string text) => UINotificationManager.inst.Create(text, MAssets.Colors.TextNotificationGreen, "Default");

    [Template("Debug/DevCheats")]
    static SceneObject Build()
    {
        var screen = new DevCheatsScreen
        {
            CloseButton = UiKit.CloseButton(),
            TestReview = UiKit.Button("DevCheats.TestReview", icon: "rate"),
            UnlockAllLevels = UiKit.Button("DevCheats.UnlockLevels", icon: "flag"),
            UnlockAllItems = UiKit.Button("DevCheats.UnlockItems", icon: "shop"),
            AddMoneyButton = UiKit.Button(color: Palette.Mint, icon: "purse"),
        };
        SceneObject window = UiKit.Window(screen, 480, UiKit.Title("DevCheats.Title"), screen.CloseButton,
            UiKit.Footer([.. UiKit.CurrencyButtons()]), screen.AddMoneyButton, screen.UnlockAllLevels, screen.UnlockAllItems, screen.TestReview);
        window.Add(new Canvas { Order = CanvasOrder.DevCheats });
        return window;
    }
}
