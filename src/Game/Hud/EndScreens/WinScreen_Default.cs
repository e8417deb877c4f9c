using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud.EndScreens;

/// <summary>Counts the stars of a win, and shows what they pay.</summary>
public class WinScreen_Default : WinScreen
{
    /// <summary>In real seconds.</summary>
    const float ClaimInterval = 0.45f, LeaveDelay = 0.2f;

    public MButton ClaimButton;
    public MButton RestartButton;
    public WonRewards Rewards;

    /// <summary>One for each star that there is.</summary>
    public List<LevelStarDrawer> StarDrawers = [];
    public MinigameMilestoneDrawer MinigameMilestoneDrawer;

    /// <summary>In real seconds, before the first star and from one to the next.</summary>
    public float StarsDrawDelay = 0.6f;
    public float StarAnimationDelay = 0.6f;

    int _landedStars;
    bool _shouldSkipAnimation;
    Routine? _nextRoutine;

    public override void Init()
    {
        base.Init();
        ClaimButton.OnClickEvent += () => ClaimAndLeave(CreateNextLevelAction());
        RestartButton.OnClickEvent += () => ClaimAndLeave(CreateRestartAction(Game.CurrentSceneName));
    }

    public override void OnShow()
    {
        base.OnShow();
        RestartButton.EnableRootGO(!GameSystem.Rules.Teaches);
        Rewards.Draw(Data.Rewards, stars: 0);
        DrawStars();
        Run(LandStars());
        Game.Inst.minigameManager.DrawMilestone(MinigameMilestoneDrawer);
    }

    /// <summary>Those earned come first.</summary>
    void DrawStars()
    {
        LevelStarType[] all = [.. Data.Stars, .. Array.FindAll(Enum.GetValues<LevelStarType>(), star => !Data.Stars.Contains(star))];
        for (int i = 0; i < all.Length; i++)
        {
            StarDrawers[i].Draw(all[i], show: false);
            StarDrawers[i].Caption.Text = GetCaption(all[i]);
            StarDrawers[i].BottomText.Text = GetResultText(all[i]);
        }
    }

    /// <summary>One after the other, but all at once for whoever doesn't want to wait.</summary>
    IEnumerator<After> LandStars()
    {
        double nextLandingTime = Clock.RealNow + StarsDrawDelay;
        for (int i = 0; i < Data.Stars.Count; i++, nextLandingTime += StarAnimationDelay)
        {
            yield return After.True(() => _shouldSkipAnimation || Clock.RealNow >= nextLandingTime);
            StarDrawers[i].Draw(Data.Stars[i], show: true, callback: OnStarLanded);
        }
    }

    /// <summary>What it takes to earn the star.</summary>
    string GetCaption(LevelStarType star) => star switch
    {
        LevelStarType.Health => MFormat.Localize("WinScreen.Star.Health"),
        LevelStarType.Time => MFormat.Localize("WinScreen.Star.Time"),
        _ => MFormat.Localize("WinScreen.Star.Completion"),
    };

    /// <summary>Beside what he needed.</summary>
    string GetResultText(LevelStarType star) => star switch
    {
        LevelStarType.Health => $"{MFormat.TextIconStr(TextIcon.Heart)} {MFormat.Localize("WinScreen.Star.Health.Kept", ToPercent(Data.GameEnd.Health), ToPercent(Data.GameEnd.LevelInfo!.goalHealth))}",
        LevelStarType.Time => MFormat.FormatNumber($"{MFormat.TextIconStr(TextIcon.Timer)} {GetDisplayedTime(Data.GameEnd.CompleteTime, Data.GameEnd.LevelInfo!.GoalTimeAdjusted):F1} / {Data.GameEnd.LevelInfo.GoalTimeAdjusted:F1}"),
        _ => "",
    };

    /// <summary>Whoever misses it by a hair doesn't read that he has reached it.</summary>
    static int ToPercent(float fraction) => (int)(100 * fraction + 0.01f);

    /// <summary>Nor does he here, where tenths are shown.</summary>
    static float GetDisplayedTime(float time, float goal) => time > goal ? Math.Max(time, goal + 0.1f) : time;

    /// <summary>The pay grows with it.</summary>
    void OnStarLanded()
    {
        _landedStars++;
        Rewards.UpdateStars(_landedStars);
    }

    static Action CreateNextLevelAction()
    {
        bool isReplay = LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).Wins > 1;
        return () => GoToNextLevel(isReplay).Forget();
    }

    /// <summary>Also if a minigame comes between.</summary>
    static Action CreateRestartAction(string level) => () => Game.LoadLevel(level).Forget();

    /// <summary>Not before the player has seen what he earned.</summary>
    void ClaimAndLeave(Action leave)
    {
        if (_landedStars < Data.Stars.Count)
            _shouldSkipAnimation = true;
        else
            _nextRoutine ??= Run(Claim(leave));
    }

    IEnumerator<After> Claim(Action leave)
    {
        yield return After.Routine(Run(Rewards.Claim(ClaimInterval)));
        yield return After.RealSeconds(LeaveDelay);
        FinishClaiming(leave);
    }

    [Template("Prefabs/UI/EndScreens/WinScreen_Default")]
    static SceneObject Screen()
    {
        var screen = new WinScreen_Default
        {
            Rewards = WonRewards.Build(height: 76),
            MinigameMilestoneDrawer = MinigameMilestoneDrawer.Build(),
        };
        SceneObject stars = UiKit.ButtonRow();
        foreach (LevelStarType _ in Enum.GetValues<LevelStarType>())
            screen.StarDrawers.Add(stars.Add(LevelStarDrawer.Build()).Get<LevelStarDrawer>()!);
        SceneObject dialog = CreateDialog(screen, UiKit.Title("title.win"),
            stars,
            screen.Rewards,
            screen.MinigameMilestoneDrawer,
            UiKit.ButtonRow(
                screen.RestartButton = UiKit.Button("Button.Restart", icon: "restart").WithKey(InputAction.Retry),
                screen.ClaimButton = UiKit.Button("WinScreen.Claim", Palette.Sun, "check")));
        screen.Root.Object.Add(UiKit.Corner(Anchor.TopRight, UiKit.Currency(CurrencyType.Money)));
        return dialog;
    }
}
