using Mirevale.Gameplay;
using Mirevale.Progression.Levels;

namespace Mirevale.Hud.EndScreens;

/// <summary>Shows the stars and rewards the player has earned.</summary>
public class WinScreen_Default : WinScreen
{
    const float ClaimInterval = 0.45f, LeaveDelay = 0.2f;   // seconds, real time

    public MButton ClaimButton;
    public MButton RestartButton;
    public WonRewards Rewards;

    /// <summary>The stars on the screen, one of each type, whether the player has earned it or not.</summary>
    public List<LevelStarDrawer> StarDrawers = [];
    public MinigameMilestoneDrawer MinigameMilestoneDrawer;
    public float StarsDrawDelay = 0.6f;   // seconds (real time) before the first star
    public float StarAnimationDelay = 0.6f;   // seconds (real time) from one star to the next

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
        RestartButton.EnableRootGO(!GameSystem.Rules.IsTutorial);
        Rewards.Draw(Data.Rewards, stars: 0);
        DrawStars();
        Run(LandStars());
        Game.Inst.minigameManager.DrawMilestone(MinigameMilestoneDrawer);
    }

    /// <summary>Draws the outlines and captions of all stars. The ones the player has earned come first.</summary>
    void DrawStars()
    {
        LevelStarType[] sortedStars = [.. Data.Stars, .. Array.FindAll(Enum.GetValues<LevelStarType>(), star => !Data.Stars.Contains(star))];
        for (int i = 0; i < sortedStars.Length; i++)
        {
            StarDrawers[i].Draw(sortedStars[i], isEarned: false);
            StarDrawers[i].Caption.Text = GetCaption(sortedStars[i]);
            StarDrawers[i].BottomText.Text = GetResultText(sortedStars[i]);
        }
    }

    /// <summary>Lands the earned stars one by one, or all at once if the player skips the animation.</summary>
    IEnumerator<After> LandStars()
    {
        double nextLandingTime = Clock.RealNow + StarsDrawDelay;
        for (int i = 0; i < Data.Stars.Count; i++, nextLandingTime += StarAnimationDelay)
        {
            yield return After.True(() => _shouldSkipAnimation || Clock.RealNow >= nextLandingTime);
            StarDrawers[i].Draw(Data.Stars[i], isEarned: true, callback: OnStarLanded);
        }
    }

    /// <summary>Returns what the player has to do to earn a star.</summary>
    string GetCaption(LevelStarType star) => star switch
    {
        LevelStarType.Health => MFormat.Localize("WinScreen.Star.Health"),
        LevelStarType.Time => MFormat.Localize("WinScreen.Star.Time"),
        _ => MFormat.Localize("WinScreen.Star.Completion"),
    };

    /// <summary>Returns the player's result and the one needed to earn the star.</summary>
    string GetResultText(LevelStarType star) => star switch
    {
        LevelStarType.Health => $"{MFormat.TextIconStr(TextIcon.Heart)} {MFormat.Localize("WinScreen.Star.Health.Kept", ToPercent(Data.GameEnd.Health), ToPercent(Data.GameEnd.LevelInfo!.goalHealth))}",
        LevelStarType.Time => MFormat.FormatNumber($"{MFormat.TextIconStr(TextIcon.Timer)} {GetDisplayedTime(Data.GameEnd.CompleteTime, Data.GameEnd.LevelInfo!.GoalTimeAdjusted):F1} / {Data.GameEnd.LevelInfo.GoalTimeAdjusted:F1}"),
        _ => "",
    };

    /// <summary>Rounds down, so a near miss doesn't look like a success.</summary>
    static int ToPercent(float fraction) => (int)(100 * fraction + 0.01f);

    /// <summary>Returns the time to display, to one decimal place. Near misses are at least 0.1 s above the goal, so they don't look like a success.</summary>
    static float GetDisplayedTime(float time, float goal) => time > goal ? Math.Max(time, goal + 0.1f) : time;

    /// <summary>Called when a star has landed. Each star increases the rewards.</summary>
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

    /// <summary>Creates an action that restarts this level, even if a minigame comes first.</summary>
    static Action CreateRestartAction(string level) => () => Game.LoadLevel(level).Forget();

    /// <summary>Claims the rewards and leaves. If stars are still landing, only skips the animation, so players can see what they earned before they leave.</summary>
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
    static SceneObject BuildScreen()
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
                screen.ClaimButton = UiKit.Button("WinScreen.Continue", Palette.Sun, "next")));
        screen.Root.Object.Add(UiKit.Corner(Anchor.TopRight, UiKit.Currency(CurrencyType.Money)));
        return dialog;
    }
}
