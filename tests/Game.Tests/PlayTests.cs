using System.Runtime.CompilerServices;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.LevelObjects.Terrain;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Progression.Levels;

namespace Mirevale.Tests;

/// <summary>Wins every level, as a good player would.</summary>
public class PlayTests
{
    /// <summary>Dice and frames may fall as they like; the first play of each level earns all stars.</summary>
    static readonly (int Seed, int Rate, int Stars)[] Ways = [(1, 60, 3), (2, 60, 1), (3, 60, 1), (4, 60, 1), (5, 60, 1), (1, 30, 1), (1, 144, 1)];

    public static TheoryData<string> Levels => [.. AllLevels()];

    public static IEnumerable<object[]> Plays =>
        from level in AllLevels()
        from way in Ways
        select new object[] { level, way.Seed, way.Rate, way.Stars };

    /// <summary>The lesson has one way for everybody.</summary>
    public static IEnumerable<object[]> OtherWays =>
        from level in AllLevels().Where(LevelInfo.IsNumbered)
        from way in new[] { (Name: "-soft", Star: LevelStarType.Health), (Name: "-short", Star: LevelStarType.Time) }
        select new object[] { level, way.Name, way.Star };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Wins(string level, int seed, int rate, int stars)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, FrameRate = rate, DeveloperMode = true });
        Win(play);
        Assert.InRange(LevelManager.Inst.GetLevelData(level).BestStars, GameSystem.IsCampaign ? 1 : stars, 3);   // there all that counts is a win
    }

    /// <summary>A soft way spares his health and a short one his time: whoever wants both at once must be a master.</summary>
    [Theory]
    [MemberData(nameof(OtherWays))]
    public void Each_star_has_a_way_of_its_own(string level, string way, LevelStarType star)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = 1, DeveloperMode = true });
        Win(play, way);
        Assert.Equal([LevelStarType.Completion, star], GameSystem.inst.Stars);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void Each_level_waits_for_its_player_and_who_then_waits_wins_nothing(string level)
    {
        using Play play = Play.Start(level);
        play.Wait(2);
        Assert.Equal(GameState.BeforeGameplay, GameSystem.inst.State);
        Assert.Equal(LevelInfo.IsNumbered(level), GameUI.Inst.BeforeStart.PropsModeButton.Root.Object.ActiveInScene);
        if (LevelController.instance.InitializationStage is not RunStageController)   // there a start is a jump as well
            play.Hold(Key.Space, 0.1);
        play.Wait(30);
        Assert.NotEqual(GameResult.Win, GameSystem.inst.Result);
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_deadly_zone_lies_below_all_of_it(string level)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        var (zones, grounds) = (new List<TriggerDamage>(), new List<Terrain2D>());
        Scenes.All(zones);
        Scenes.All(grounds);
        Assert.Contains(zones, zone => grounds.TrueForAll(ground => Catches(zone.Get<Collider>()!.Bounds, ground.MeshCollider!.Bounds)));

        static bool Catches(Box zone, Box ground) => zone.Low.X <= ground.Low.X && zone.High.X >= ground.High.X && zone.Low.Y < ground.High.Y + 1;
    }

    /// <summary>From the ladder against the house, and from the second roof too steeply to reach the third.</summary>
    [Theory]
    [InlineData("Level14-short-of-the-roof")]
    [InlineData("Level14-short-of-the-ledge")]
    public void Who_falls_short_can_hold_on(string script) => Follow("Level14", script);

    [Fact]
    public void Whoever_gets_up_on_an_awning_and_slides_past_the_flag_turns_round() => Follow("Level01", "Level01-impatient");

    [Fact]
    public void Whoever_walks_down_the_long_stair_pushes_the_tea_table_out_of_his_way() => Follow("Level03", "Level03-walking");

    [Fact]
    public void The_pond_frog_spits_back_whoever_misses_the_large_one() => Follow("Level04", "Level04-missed");

    [Fact]
    public void The_school_bus_brings_back_whoever_falls_into_its_street_unhurt() => Follow("Level12", "Level12-missed");

    [Fact]
    public void Whoever_swings_past_the_ball_doesnt_take_hold_of_the_chain_again_and_again() => Follow("Level13", "Level13-missed");

    [Fact]
    public void Who_is_carried_on_to_the_next_roof_runs_on_and_who_is_brought_back_waits() => Follow("Level12", "Level12-brought-back");

    [Fact]
    public void The_drawbridge_tips_whoever_lies_at_its_foot_over_to_the_far_bank() => Follow("Level21", "Level21-missed");

    [Fact]
    public void Nobody_crosses_the_valley_without_a_shot() => Follow("Level16", "Level16-without-a-shot");

    [Fact]
    public void Whoever_leaps_from_the_terrace_as_steeply_as_he_can_gets_past_the_camp_fire() => Follow("Level16", "Level16-steep");

    [Fact]
    public void Whoever_gets_up_from_the_straw_in_the_shaft_steps_off_its_ledge() => Follow("Level26", "Level26-resting");

    [Fact]
    public void Whoever_gets_up_while_he_falls_down_the_shaft_walks_on_to_its_bottom() => Follow("Level26", "Level26-impatient");

    /// <summary>Each of these plays ends while something leads the camera: a vine, a chase, a fixed view, a slow motion.</summary>
    [Fact]
    public void Whatever_was_played_before_a_level_begins_as_in_a_fresh_game()
    {
        using Play play = Play.Start();
        List<Vector3> fresh = SeeLevel01();
        foreach (string level in new[] { "Campaign_Jungle_River", "Campaign_Jungle_Road", "Minigame_Pegs", "Campaign_Jungle_Soup" })
        {
            Load(level);
            play.RunScript(Path.Combine(Folder(), $"{level}.txt"));
            float furthest = SeeLevel01().Zip(fresh, Vector3.Distance).Max();
            Assert.True(furthest < 0.1f, $"After {level} the view is {furthest} m off.");
        }

        void Load(string level)
        {
            Task loading = Game.LoadLevel(level);
            play.Until(() => loading.IsCompleted && Game.gameMode is { IsRunning: true });
        }

        // The middle of the view and half its height, from the first picture to the jump.
        List<Vector3> SeeLevel01()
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

    /// <summary>The level that stands; its win screen then waits to be left.</summary>
    internal static void Win(Play play, string way = "")
    {
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.RunScript(Path.Combine(Folder(), $"{Game.CurrentSceneName}{way}.txt"));
        play.Until(() => GameSystem.inst.State == GameState.AfterGameplay, within: 30);
        play.Wait(5);
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
    }

    static void Follow(string level, string script)
    {
        using Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.RunScript(Path.Combine(Folder(), $"{script}.txt"));
    }

    /// <summary>But not those for developers, nor minigames and the campaign's, nor the empty one in which players' own maps stand.</summary>
    static IEnumerable<string> AllLevels() =>
        from file in Directory.GetFiles(Path.Combine(Folder(), "../../../content/Levels"), "*.scene.json").Order()
        let level = Path.GetFileName(file).Split('.')[0]
        where !level.StartsWith("Dev_") && !level.StartsWith("Minigame_") && !level.StartsWith("Campaign_") && level != "MapPlay"
        select level;

    internal static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Plays");
}
