using Korvo.Stats;
using Mirevale.Data.AssetRefs;
using Mirevale.Menus.Goals;
using Mirevale.Menus.Store;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Ui.Screens.Selection;
using Mirevale.Unused.Widgets;

namespace Mirevale.DevTools;

public partial class KitSheet
{
    static SceneObject CreateDialogs() => UiKit.Column(
        CreateOpenButtons(),
        WithState(CampaignMilestoneDrawer.Build(), static milestone => milestone.Draw(CampaignManager.GetMilestoneData())),
        WithState(DifficultyMilestoneDrawer.Build(), static milestone => milestone.Draw(new() { DifficultyInfo = Assets.Get<SO_LevelDifficulty>("Levels/_Dfficulties/Hard")!, CurrentLevelCount = 5, GoalLevelCount = 5 })));

    static SceneObject CreateOpenButtons() => UiKit.Columns(
        UiKit.Column(
            CreateOpenButton("KitSheet.Question", static () => MessageScreen.YesNo(MFormat.Localize("KitSheet.Leave"), MFormat.Localize("KitSheet.LeaveMessage"), static _ => { })),
            CreateOpenButton("KitSheet.Pictures", ShowPictures),
            CreateOpenButton("KitSheet.LongMessage", static () => MessageScreen.Error(string.Join("\n\n", Enumerable.Repeat(MFormat.Localize("KitSheet.LongBody"), 9))))).Growing(),
        UiKit.Column(
            CreateOpenButton("KitSheet.TextEntry", AskForText),
            CreateOpenButton("KitSheet.Choice", AskForChoice),
            CreateOpenButton("KitSheet.EmptyWindow", static () => ScreenManager.inst.Create(new GameContentInfoScreenData()))).Growing(),
        UiKit.Column(
            CreateOpenButton("KitSheet.Options", OpenPopup),
            CreateOpenButton("KitSheet.Notices", ShowNotices),
            CreateOpenButton("KitSheet.Goals", ShowGoals),
            CreateOpenButton("KitSheet.Wait", static () => ShowBusyOverlay().Forget()),
            CreateOpenButton("KitSheet.Cutscene", static () => PlayCutscene().Forget())).Growing());

    static MButton CreateOpenButton(string key, Action open)
    {
        MButton button = UiKit.Button(key);
        button.OnClickEvent += open;
        return button;
    }

    static void ShowPictures() => ScreenManager.inst.Create(new MessageScreenData
    {
        Title = MFormat.Localize("KitSheet.Pictures"),
        Message = MFormat.Localize("KitSheet.Body"),
        Images = [.. Game.contentManager.CurrencyInfos.Select(static currency => currency.Icon)],
        ShowCloseButton = true,
    });

    static void AskForText() => ScreenManager.inst.Create(new EnterTextScreenData
    {
        TitleText = EnterTextScreen.TextLocalized,
        PlaceholderText = MFormat.Localize("KitSheet.YourName"),
        Validator = new TextValidator_Strict(),
        ValidationArgs = new() { NameOfTheThing = MFormat.Localize("KitSheet.YourName") },
    });

    static void AskForChoice() => ScreenManager.inst.Create(new SelectionScreenData
    {
        Title = MFormat.Localize("KitSheet.ChooseTwo"),
        Options = [.. Enumerable.Range(1, 8).Select(static i => new BasicOption { LocalizedName = MFormat.Localize("KitSheet.World", i), Icon = Assets.Get<Sprite>("UI/icons#world") })],
        MinSelected = 2,
        MaxSelected = 2,
    });

    static void OpenPopup() => OptionsPopupManager.inst.Draw(Input.Pointer.Position,
    [
        new() { Text = MFormat.Localize("KitSheet.Open"), ButtonColor = MAssets.GetColor("PopupOptionButton.Default") },
        new() { Text = MFormat.Localize("KitSheet.Disabled"), ButtonColor = MAssets.GetColor("PopupOptionButton.Default"), IsInteractable = false },
        new() { Text = MFormat.Localize("KitSheet.Delete"), ButtonColor = MAssets.GetColor("PopupOptionButton.Red"), Icon = Assets.Get<Sprite>("UI/icons#close") },
    ]);

    static void ShowNotices()
    {
        UINotificationManager.inst.Create(MFormat.Localize("KitSheet.Saved"), MAssets.Colors.TextNotificationGreen, "Default");
        UINotificationManager.inst.Create(MFormat.UnknownErrorLocalized, Color.White, "NoInternet");
        UINotificationManager.inst.Create(MFormat.Localize("YouNeedMoreCurrency", MFormat.CurrencyStr(new(CurrencyType.Coins, 250))), MAssets.Colors.TextNotificationRed, "Coins");
    }

    static void ShowGoals()
    {
        foreach ((int goal, StatTrackerDrawerType type) in new[] { (2, StatTrackerDrawerType.Mission), (1500, StatTrackerDrawerType.Achievement) })
        {
            var tracker = new StatTracker();
            tracker.Init(new BasicStat(EStat.EnemyKill, goal));
            tracker.SetSnapshot(new BasicStat(EStat.EnemyKill, -2));
            tracker.Deactivate();
            StatTrackerPopupUI.Instance.Show(new(tracker) { Type = type, AccentColor = Palette.Sun, Reward = new RewardCurrency(new(CurrencyType.Money, 200)) });
        }
    }

    static async Task ShowBusyOverlay()
    {
        OverlayUI.inst.EnableOverlayTextScreen(true, MFormat.Localize("SendingToTheServer"));
        await After.RealSeconds(1);
        OverlayUI.inst.EnableOverlayTextScreen(false, null);
    }

    static async Task PlayCutscene()
    {
        OverlayUI.inst.EnableFullblack(true);
        OverlayUI.inst.EnableActionStrips(true);
        OverlayUI.inst.EnableFullblackLerp(false, 0.5f);
        await After.RealSeconds(1);
        OverlayUI.inst.EnableActionStrips(false);
    }
}
