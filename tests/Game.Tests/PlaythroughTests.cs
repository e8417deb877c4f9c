using System.Runtime.CompilerServices;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.LevelObjects.Terrain;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Progression.Levels;
using Xunit.Sdk;

namespace Mirevale.Tests;

/// <summary>Wins every level with scripts.</summary>
public class PlaythroughTests
{
    /// <summary>Scripts must win at any frame rate and with any random numbers.</summary>
    static readonly (int Seed, int Rate)[] Variants = [(1, 60), (2, 60), (3, 60), (4, 60), (5, 60), (1, 30), (1, 144)];

    public static TheoryData<string> Levels => [.. GetLevels()];

    public static IEnumerable<object[]> Plays =>
        from level in GetLevels()
        from variant in Variants
        select new object[] { level, variant.Seed, variant.Rate };

    /// <summary>Leaves out the tutorial, because there is only one way to play it.</summary>
    public static IEnumerable<object[]> SingleStarRoutes =>
        from level in GetLevels().Where(LevelInfo.IsNumbered)
        from variant in new[] { (Name: "-soft", Star: LevelStarType.Health), (Name: "-short", Star: LevelStarType.Time) }
        select new object[] { level, variant.Name, variant.Star };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Scripts_win_every_level(string level, int seed, int frameRate)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, FrameRate = frameRate, DeveloperMode = true });
        Win(play);
        Assert.InRange(LevelManager.Inst.GetLevelData(level).BestStars, 1, 3);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void All_stars_can_be_earned_at_once(string level) => EarnStars(level, "", LevelStarType.Completion, LevelStarType.Health, LevelStarType.Time);

    /// <summary>The "soft" scripts avoid injuries and the "short" ones save time. Only experts should manage both at once.</summary>
    [Theory]
    [MemberData(nameof(SingleStarRoutes))]
    public void Every_star_can_be_earned_separately(string level, string scriptSuffix, LevelStarType star) => EarnStars(level, scriptSuffix, LevelStarType.Completion, star);

    [Theory]
    [MemberData(nameof(Levels))]
    public void Levels_wait_for_the_player_and_cannot_be_won_by_waiting(string level)
    {
        using Play play = Play.Start(level);
        play.Wait(2);
        Assert.Equal(GameState.BeforeGameplay, GameSystem.inst.State);
        Assert.Equal(LevelInfo.IsNumbered(level), GameUI.Inst.BeforeStart.PropsModeButton.Root.Object.ActiveInScene);
        if (LevelController.instance.InitializationStage is not RunStageController)   // on run stages, starting also leads to a jump
            play.Hold(Key.Space, 0.1);
        play.Wait(30);
        Assert.NotEqual(GameResult.Win, GameSystem.inst.Result);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_deadly_zone_covers_the_whole_level(string level)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        var (zones, grounds) = (new List<TriggerDamage>(), new List<Terrain2D>());
        Scenes.All(zones);
        Scenes.All(grounds);
        Assert.Contains(zones, zone => grounds.TrueForAll(ground => Covers(zone.Get<Collider>()!.Bounds, ground.MeshCollider!.Bounds)));

        static bool Covers(Box zone, Box ground) => zone.Low.X <= ground.Low.X && zone.High.X >= ground.High.X && zone.Low.Y < ground.High.Y + 1;
    }

    /// <summary>The player jumps from the ladder against the house and catches the ladder again, or jumps too steeply from the second roof and catches the edge of the third.</summary>
    [Theory]
    [InlineData("Level14-short-of-the-roof")]
    [InlineData("Level14-short-of-the-ledge")]
    public void Players_who_fall_short_can_hold_on(string script) => RunScript("Level14", script);

    [Fact]
    public void Walking_players_push_the_tea_table_out_of_their_way() => RunScript("Level03", "Level03-walking");

    [Fact]
    public void Returning_to_the_checkpoint_does_not_skip_a_flag() => RunScript("Level03", "Level03-returned");

    [Fact]
    public void The_pond_frog_spits_back_players_who_miss_the_large_frog() => RunScript("Level04", "Level04-missed");

    [Fact]
    public void The_school_bus_returns_fallen_players_unhurt() => RunScript("Level12", "Level12-missed");

    [Fact]
    public void Players_who_swing_past_the_ball_do_not_keep_grabbing_the_chain() => RunScript("Level13", "Level13-missed");

    [Fact]
    public void Players_carried_to_the_next_roof_run_on_but_returned_players_wait() => RunScript("Level12", "Level12-brought-back");

    [Fact]
    public void The_drawbridge_tips_players_over_to_the_far_bank() => RunScript("Level21", "Level21-missed");

    [Fact]
    public void The_valley_cannot_be_crossed_without_shooting() => RunScript("Level16", "Level16-without-a-shot");

    [Fact]
    public void The_steepest_jump_from_the_terrace_clears_the_campfire() => RunScript("Level16", "Level16-steep");

    [Fact]
    public void Players_who_get_up_in_the_shaft_walk_off_its_ledge() => RunScript("Level26", "Level26-resting");

    [Fact]
    public void Players_who_get_up_while_falling_walk_on_to_the_bottom_of_the_shaft() => RunScript("Level26", "Level26-impatient");

    /// <summary>Each of these levels ends while the camera or the clock is still affected, e.g. by a fixed view or slow motion.</summary>
    [Fact]
    public void Levels_start_the_same_whatever_was_played_before()
    {
        using Play play = Play.Start();
        List<Vector3> expected = RecordLevel01View();
        foreach (string level in new[] { "Campaign_Jungle_River", "Campaign_Jungle_Road", "Minigame_Pegs", "Campaign_Jungle_Soup" })
        {
            Load(level);
            play.RunScript(Path.Combine(GetScriptFolder(), $"{level}.txt"));
            float maxDistance = RecordLevel01View().Zip(expected, Vector3.Distance).Max();
            Assert.True(maxDistance < 0.1f, $"After {level} the view is {maxDistance} m off.");
        }

        void Load(string level)
        {
            Task loading = Game.LoadLevel(level);
            play.Until(() => loading.IsCompleted && Game.gameMode is { IsRunning: true });
        }

        // Returns the view's centre and half its height for each frame until the jump.
        List<Vector3> RecordLevel01View()
        {
            var views = new List<Vector3>();
            Load("Level01");
            play.Press(Key.Space);
            for (int frame = 0; frame < 120; frame++)
            {
                views.Add(new(CameraFollow.inst!.Object.Position, CameraFollow.inst.cam.Size));
                play.Frames(1);
            }
            play.Release(Key.Space);
            return views;
        }
    }

    /// <summary>Wins the current level with its script, and leaves the win screen open.</summary>
    internal static void Win(Play play, string scriptSuffix = "")
    {
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.RunScript(Path.Combine(GetScriptFolder(), $"{Game.CurrentSceneName}{scriptSuffix}.txt"));
        play.Until(() => GameSystem.inst.State == GameState.AfterGameplay, within: 30);
        play.Wait(5);
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
    }

    /// <summary>
    /// Wins the level with exactly these stars. The first try may fail because every version of .NET and the C library rounds a little differently, which
    /// changes all falls. Therefore, later ones use other random numbers and pauses. Crashes and errors in the log still fail the test immediately.
    /// </summary>
    static void EarnStars(string level, string scriptSuffix, params LevelStarType[] stars)
    {
        const int LastTry = 20;
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                using Play play = Play.Start(new StartOptions { Scene = level, Seed = attempt, JitterMs = 5 * (attempt - 1), DeveloperMode = true });
                Win(play, scriptSuffix);
                Assert.Equal(stars, GameSystem.inst.Stars);
                return;
            }
            catch (Exception e) when (attempt < LastTry && e is (PlayFailedException or XunitException) && !e.Message.Contains("The game logged an error"))
            {
            }
        }
    }

    static void RunScript(string level, string script)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.RunScript(Path.Combine(GetScriptFolder(), $"{script}.txt"));
    }

    /// <summary>Returns all levels except those for developers, minigames, campaign levels, and the empty one for players' maps.</summary>
    internal static IEnumerable<string> GetLevels() =>
        from file in Directory.GetFiles(Path.Combine(GetScriptFolder(), "../../../content/Levels"), "*.scene.json").Order()
        let level = Path.GetFileName(file).Split('.')[0]
        where !level.StartsWith("Dev_") && !level.StartsWith("Minigame_") && !level.StartsWith("Campaign_") && level != "MapPlay"
        select level;

    internal static string GetScriptFolder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Plays");
}
