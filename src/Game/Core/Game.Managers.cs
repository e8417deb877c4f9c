using Mirevale.Core.Pointer;
using Mirevale.Data.Streaming;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.News;
using Mirevale.Economy.Store;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Gameplay.Tricks;
using Mirevale.Hud.Tricks;
using Mirevale.Maps.Storage;
using Mirevale.Menus;
using Mirevale.Menus.Goals;
using Mirevale.Menus.Preview;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Progression.Minigames;
using Mirevale.Progression.Statistics;
using Mirevale.Services;
using Mirevale.Services.Ads;
using Mirevale.Services.Links;
using Mirevale.Services.Notifications;
using Mirevale.Services.Pacing;
using Mirevale.Services.Replays;
using Mirevale.Services.Reviews;
using Mirevale.Stick;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Core;

/// <summary>Creates the managers as components of a single object.</summary>
public partial class Game(SceneObject root)
{
    public MInput mInput = root.Add(new MInput { SimulatedInput = root.Add(new UISimulatedInput()) });
    public MapManager MapManager = root.Add(new MapManager());
    public AndroidIntentHandler androidIntentHandler = root.Add(new AndroidIntentHandler());
    public CampaignManager campaignManager = root.Add(new CampaignManager());
    public UINotificationManager uiNotificationManager = root.Add(new UINotificationManager());
    public FX fx = root.Add(new FX());
    public MGraphics graphics = root.Add(new MGraphics());
    public EconomyManager economyManager = root.Add(new EconomyManager());
    public StoreManager storeManager = root.Add(new StoreManager());
    public UIEffects uiEffects = root.Add(new UIEffects());
    public ScreenManager screenManager = root.Add(new ScreenManager());
    public DailyManager dailyManager = root.Add(new DailyManager());
    public AdManager adManager = root.Add(new AdManager());
    public Monetization monetization = root.Add(new Monetization());
    public UIMisc uiMisc = root.Add(new UIMisc());
    public OverlayUI overlayUI = root.Add(new OverlayUI());
    public MusicManager musicManager = root.Add(new MusicManager());
    public StickUtils stickUtils = root.Add(new StickUtils());
    public StatTrackerPopupUI statTrackerPopupUI = root.Add(new StatTrackerPopupUI());
    public TrickPopupUI trickPopupUI = root.Add(new TrickPopupUI());
    public LootboxManager lootboxManager = root.Add(new LootboxManager());
    public MissionManager missionManager = root.Add(new MissionManager());
    public AchievementManager achievementManager = root.Add(new AchievementManager());
    public TrickDetectionSystem trickDetectionSystem = root.Add(new TrickDetectionSystem());
    public ReviewSystem reviewSystem = root.Add(new ReviewSystem());
    public Network network = root.Add(new Network { InternetChecker = root.Add(new InternetChecker()) });
    public InputSystem inputSystem = root.Add(new InputSystem());
    public MinigameManager minigameManager = root.Add(new MinigameManager());
    public StreamingAssetsHelper streamingAssetsHelper = root.Add(new StreamingAssetsHelper());
    public SkinManager skinManager = root.Add(new SkinManager());
    public FlowManager flowManager = root.Add(new FlowManager());
    public InboxManager inboxManager = root.Add(new InboxManager());
    public NewsManager newsManager = root.Add(new NewsManager());
    public StickPreviewManager stickPreviewManager = root.Add(new StickPreviewManager());
    public SocialsManager SocialsManager = root.Add(new SocialsManager());

    ClientMisc _clientMisc;

    public Pool pool { get; } = new();
    public LevelManager levelManager { get; private set; }
    public StatManager statManager { get; private set; }
    public PlayModeManager playModeManager { get; private set; }
    public List<BasePlatform> platforms { get; private set; } = [];
    public BasePlatform Platform { get; private set; }
    public INotificationManager NotificationManager { get; private set; }
    public VideoReplayManager VideoReplayManager { get; private set; }

    [Template("GameManager")]
    static SceneObject Template()
    {
        var root = new SceneObject("GameManager");
        root.Add(new Game(root));
        return root;
    }
}
