using Mirevale.Core.Pointer;
using Mirevale.Data.Streaming;
using Mirevale.Economy;
using Mirevale.Gameplay.Controls;
using Mirevale.Gameplay.Statistics;
using Mirevale.LevelObjects;
using Mirevale.Maps;
using Mirevale.Menus;
using Mirevale.Online;
using Mirevale.Progression;
using Mirevale.Progression.Campaign;
using Mirevale.Services;
using Mirevale.Stick;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Audio;
using Mirevale.Ui.Effects;

namespace Mirevale.Core;

static class GameTemplate
{
    /// <summary>Lists the managers. What a manager needs below the root it builds itself.</summary>
    [Template("GameManager")]
    static SceneObject GameManager()
    {
        var root = new SceneObject("GameManager");
        root.Add(new Game
        {
            mInput = root.Add(new MInput { SimulatedInput = root.Add(new UISimulatedInput()) }),
            MapManager = root.Add(new MapManager()),
            campaignManager = root.Add(new CampaignManager()),
            uiNotificationManager = root.Add(new UINotificationManager()),
            fx = root.Add(new FX()),
            graphics = root.Add(new MGraphics()),
            TimedTasks = root.Add(new TimedTaskUtils()),
            economyManager = root.Add(new EconomyManager()),
            storeManager = root.Add(new StoreManager()),
            uiEffects = root.Add(new UIEffects()),
            screenManager = root.Add(new ScreenManager()),
            dailyManager = root.Add(new DailyManager()),
            adManager = root.Add(new AdManager()),
            monetization = root.Add(new Monetization()),
            uiMisc = root.Add(new UIMisc()),
            overlayUI = root.Add(new OverlayUI()),
            musicManager = root.Add(new MusicManager()),
            stickUtils = root.Add(new StickUtils()),
            statTrackerPopupUI = root.Add(new StatTrackerPopupUI()),
            trickPopupUI = root.Add(new TrickPopupUI()),
            lootboxManager = root.Add(new LootboxManager()),
            missionManager = root.Add(new MissionManager()),
            achievementManager = root.Add(new AchievementManager()),
            trickDetectionSystem = root.Add(new TrickDetectionSystem()),
            reviewSystem = root.Add(new ReviewSystem()),
            network = root.Add(new Network { InternetChecker = root.Add(new InternetChecker()) }),
            inputSystem = root.Add(new InputSystem()),
            minigameManager = root.Add(new MinigameManager()),
            streamingAssetsHelper = root.Add(new StreamingAssetsHelper()),
            skinManager = root.Add(new SkinManager()),
            flowManager = root.Add(new FlowManager()),
            inboxManager = root.Add(new InboxManager()),
            newsManager = root.Add(new NewsManager()),
            stickPreviewManager = root.Add(new StickPreviewManager()),
            SocialsManager = root.Add(new SocialsManager()),
            VideoReplayManagerDummy = root.Add(new VideoReplayManager_Dummy()),
        });
        return root;
    }
}
