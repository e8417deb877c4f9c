using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud.EndScreens;

/// <summary>Counts the stars of a win, and shows what they pay.</summary>
public class WinScreen_Default : WinScreen
{
    /// <summary>In real seconds.</summary>
    const float BetweenClaims = 0.45f, BeforeLeaving = 0.2f;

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
    bool _isHurried;
    Routine? _nextRoutine;

    public override void Init()
    {
        base.Init();
        ClaimButton.OnClickEvent += () => ClaimAndLeave(GoOnChoosing());
        RestartButton.OnClickEvent += () => ClaimAndLeave(Restart(Game.CurrentSceneName));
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
            StarDrawers[i].Caption.Text = Caption(all[i]);
            StarDrawers[i].BottomText.Text = Reached(all[i]);
        }
    }

    /// <summary>One after the other, but all at once for whoever doesn't want to wait.</summary>
    IEnumerator<After> LandStars()
    {
        double due = Clock.RealNow + StarsDrawDelay;
        for (int i = 0; i < Data.Stars.Count; i++, due += StarAnimationDelay)
        {
            yield return After.True(() => _isHurried || Clock.RealNow >= due);
            StarDrawers[i].Draw(Data.Stars[i], show: true, callback: OnStarLanded);
        }
    }

    /// <summary>What it takes to earn the star.</summary>
    string Caption(LevelStarType star) => star switch
    {
        LevelStarType.Health => MFormat.Localize("WinScreen.Star.Health"),
        LevelStarType.Time => MFormat.Localize("WinScreen.Star.Time"),
        _ => MFormat.Localize("WinScreen.Star.Completion"),
    };

    /// <summary>Beside what he needed.</summary>
    string Reached(LevelStarType star) => star switch
    {
        LevelStarType.Health => $"{MFormat.TextIconStr(TextIcon.Heart)} {MFormat.Localize("WinScreen.Star.Health.Kept", Percent(Data.GameEnd.Health), Percent(Data.GameEnd.LevelInfo!.goalHealth))}",
        LevelStarType.Time => MFormat.Plain($"{MFormat.TextIconStr(TextIcon.Timer)} {Needed(Data.GameEnd.CompleteTime, Data.GameEnd.LevelInfo!.GoalTimeAdjusted):F1} / {Data.GameEnd.LevelInfo.GoalTimeAdjusted:F1}"),
        _ => "",
    };

    /// <summary>Whoever misses it by a hair doesn't read that he has reached it.</summary>
    static int Percent(float share) => (int)(100 * share + 0.01f);

    /// <summary>Nor does he here, where tenths are shown.</summary>
    static float Needed(float time, float goal) => time > goal ? Math.Max(time, goal + 0.1f) : time;

    /// <summary>The pay grows with it.</summary>
    void OnStarLanded()
    {
        _landedStars++;
        Rewards.Raise(_landedStars);
    }

    static Action GoOnChoosing()
    {
        bool isReplay = LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).Wins > 1;
        return () => ChooseNext(isReplay).Forget();
    }

    /// <summary>Also if a minigame comes between.</summary>
    static Action Restart(string level) => () => Game.LoadLevel(level).Forget();

    /// <summary>Not before the player has seen what he earned.</summary>
    void ClaimAndLeave(Action leave)
    {
        if (_landedStars < Data.Stars.Count)
            _isHurried = true;
        else
            _nextRoutine ??= Run(Claim(leave));
    }

    IEnumerator<After> Claim(Action leave)
    {
        yield return After.Routine(Run(Rewards.Claim(BetweenClaims)));
        yield return After.RealSeconds(BeforeLeaving);
        GoOn(leave);
    }

    [Template("Prefabs/UI/EndScreens/WinScreen_Default")]
    static SceneObject Screen()
    {
        var screen = new WinScreen_Default
        {
            Rewards = WonRewards.Build(height: 76),
            MinigameMilestoneDrawer = MinigameMilestoneDrawer.Build(),
        };
        SceneObject stars = Make.Answers();
        foreach (LevelStarType _ in Enum.GetValues<LevelStarType>())
            screen.StarDrawers.Add(stars.Add(LevelStarDrawer.Build()).Get<LevelStarDrawer>()!);
        SceneObject whole = Dialog(screen, Make.Title("title.win"),
            stars,
            screen.Rewards,
            screen.MinigameMilestoneDrawer,
            Make.Answers(
                screen.RestartButton = Make.Button("Button.Restart", icon: "restart").WithKey(InputAction.Retry),
                screen.ClaimButton = Make.Button("WinScreen.Claim", Paint.Sun, "check")));
        screen.Root.Object.Add(Make.Corner(Anchor.TopRight, Make.Currency(CurrencyType.Money)));
        return whole;
    }
}
