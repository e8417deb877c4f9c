using Mirevale.Menus.Main;
using Mirevale.Progression.Goals;
using Mirevale.Services;
using Mirevale.Services.Pacing;
using Mirevale.Ui.Widgets.StatTrackers;

namespace Mirevale.Menus.Goals;

/// <summary>The goals of the day.</summary>
public class MissionsScreen : UIContainer<MissionScreenData>
{
    public MButton BackButton;
    public SceneObject MissionDrawerContainer;
    public Template MissionDrawerTemplate;

    readonly List<StatTrackerDrawer> _missionDrawers = [];

    public override void Init()
    {
        BackButton.OnClickEvent += Hide;
        this.Follow(MissionManager.Instance.OnMissionsRegenerated, Draw);
    }

    public override void OnShow()
    {
        Draw();
        Game.Analytics.LogEvent("Mission_Screen_Show");
        AdManager.Inst.BannerPush(false);
    }

    public override void OnHide()
    {
        AdManager.Inst.BannerPop();
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        MissionManager.Instance.OnEnterMissionsScreen();
        MainMenuCanvas.inst?.Draw();
    }

    void Draw()
    {
        foreach (StatTrackerDrawer drawer in _missionDrawers)
            drawer.Object.Destroy();
        _missionDrawers.Clear();
        foreach (Mission mission in MissionManager.Missions.Where(static mission => mission.StatTracker != null))
            _missionDrawers.Add(DrawMission(mission));
    }

    StatTrackerDrawer DrawMission(Mission mission)
    {
        var drawer = MissionDrawerTemplate.Create<StatTrackerDrawer>(MissionDrawerContainer);
        drawer.Draw(new(mission.StatTracker!)
        {
            Reward = mission.HasClaimedReward ? null : mission.MissionInfo!.Reward,
            OnClaimReward = position => ClaimReward(mission, position),
            Icon = mission.StatTracker!.GetIcon(),
        });
        return drawer;
    }

    void ClaimReward(Mission mission, Vector2 position)
    {
        mission.ClaimReward(position);
        Draw();
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuPlace.Named, "Missions", "missions", Open)
    {
        Badge = static () => MissionManager.Instance.ReadyCount is > 0 and var count ? $"{count}" : MissionManager.Instance.ShowNotification ? "" : null,
    };

    static void Open()
    {
        Game.Data.Gameplay.MenuClick_Missions = true;
        ScreenManager.inst.Create(new MissionScreenData());
    }

    [Screen(typeof(MissionScreenData))]
    static SceneObject Screen()
    {
        var screen = new MissionsScreen { MissionDrawerTemplate = Assets.Get<Template>("Prefabs/UI/StatTracker")! };
        return Make.Page(screen, Make.Title("Missions.Title"), screen.BackButton = Make.CloseButton(), screen.MissionDrawerContainer = Make.List());
    }
}
