using Korvo.Ropes;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.LevelObjects.Movers;
using Mirevale.LevelObjects.Scripts;
using Mirevale.LevelObjects.Scripts.Jungle;
using Mirevale.Tests.Gameplay;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.LevelObjects.Scripts;

public class LevelScriptTests
{
    static SController Player => StagePlay.Player;
    static Vector2 Hip => Player.GetCurrentRootT().Position;

    /// <summary>He lets go of the first 50 degrees below the level of its axle, and steers the second to the right for five seconds.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Dustbin_and_trolley_go_alike_on_every_display(int rate)
    {
        using Play play = Start(rate);
        Vector2 axle = Scenes.First<Level18Helper>()!.trashBox.Position;
        Catch(play, "Hammer");
        play.WaitGame(4);
        Assert.Equal(12, CameraFollow.inst!.cam.Size);
        play.Until(() => Geometry.AngleOf(Hip - axle) is > -52 and < -40);
        Player.Ungrab();
        Assert.True(CameraFollow.inst.TempTaskStoped());
        play.Until(() => Hip.Y < 1);
        Assert.InRange(Hip.X - axle.X, 12, 15);

        Catch(play, "Claw");
        play.WaitGame(1);
        SceneObject trolley = Scenes.First<Level24Helper>()!.trashBox;
        float start = trolley.Position.X;
        play.Press(Key.Right);
        play.WaitGame(5);
        Assert.Equal(25, trolley.Position.X - start, 1f);
        Assert.True(Player.physicsController.isGrabbing);
    }

    /// <summary>Though he has hit none of the guards, and there is no way back to them.</summary>
    [Fact]
    public void Whoever_flies_past_the_bowling_guards_goes_on_to_the_jeep()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Hill");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);   // enough of the view
        play.Hold(Key.Right, 1);
        play.Hold(Key.E, 0.1);
        Vector2 way = new Vector2(-31, 20) - Player.GetCurrentRootT().Position;
        Player.physicsController.LimbsRbAction(limb => limb.Object.Position += way);
        play.Until(static () => Player.IsMountedOnVehicle && Hip.X > -2, within: 12);
    }

    /// <summary>The barrels burst below his jeep, from which he should have leapt.</summary>
    [Fact]
    public void Whoever_bowls_with_full_gas_to_the_end_has_health_to_spare()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Hill");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Hold(Key.Left, 0.5);
        play.Press(Key.Right);
        play.Until(static () => RunningLevel.Level.HasEnded, within: 30);
        Assert.InRange(Player.healthPercent, 0.25f, 1);
    }

    /// <summary>It lies in his way.</summary>
    [Fact]
    public void Whoever_has_dropped_the_cargo_on_the_guards_walks_on_past_it()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Treetops");
        play.Wait(1);
        play.Hold(Key.Space, 1);
        play.Until(static () => Player.State.Value == SCState.physics);
        StagePlay.Drop(new(22, 1));
        Scenes.FindObject("first load")!.GetInChildren<VerletRope>()!.Cut(0.5f);
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        play.Until(static () => StagePlay.Stage == "second", within: 12);
    }

    /// <summary>Before it he would get no further.</summary>
    [Theory]
    [InlineData(Key.Right)]
    [InlineData(Key.Left)]
    public void Whoever_jumps_as_flat_or_as_steeply_as_he_can_gets_over_the_wall_of_the_riflemen(Key turn)
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Treetops");
        Scenes.FindObject("second")!.Get<JumpStageController>()!.BecomeCheckpoint();
        GameSystem.inst.ForgiveFall();
        play.Until(static () => StagePlay.Stage == "second");
        RunningLevel.StartStage();
        play.Hold(turn, 1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Hip.X > 52.5f, within: 6);
    }

    /// <summary>Or the next jump would lead into its line.</summary>
    [Fact]
    public void The_soup_queue_eats_on_once_whoever_disturbed_it_was_taken_back()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Soup");
        SEnemy first = GameSystem.inst.RemainingEnemies.MinBy(static foe => foe.Object.Position.X)!;
        float sight = first.weapons.attackRadius;
        first.controller.health--;
        Assert.True(first.weapons.attackRadius > 10);
        GameSystem.inst.ForgiveFall();
        Assert.Equal(sight, first.weapons.attackRadius);
    }

    /// <summary>At full speed, from 15 metres before its hinge. Afterwards it carries who walks across.</summary>
    [Theory]
    [InlineData(65, 30, 36)]
    [InlineData(45, 12, 16)]
    public void A_drawbridge_stops_who_jumps_too_flat_and_then_lets_him_pass(float angle, float nearest, float farthest)
    {
        using Play play = Start();
        RunStageController run = Scenes.First<RunStageController>()!;
        run.defaultJumpAngle = angle;
        Load("Moat");
        play.Hold(Key.Space, 1.1);
        double start = Clock.Now;
        play.Until(() => run.RunState.Value == RunStageController.RunStageState.IsInZone);
        play.Wait(0.3);
        play.Hold(Key.Space, 0.1);
        play.WaitGame(start + 7 - Clock.Now);
        Assert.InRange(Hip.X - run.Object.Position.X, nearest, farthest);
        Assert.InRange(Scenes.First<Drawbridge>()!.Hinge.Angle, -25, 4);   // it may tip him over by now
        play.Hold(Key.Up, 0.1);
        play.Until(() => Hip.X > run.Object.Position.X + 38, within: 30);
    }

    /// <summary>While a banknote flies after him.</summary>
    [Fact]
    public void Whoever_goes_back_from_a_camera_zone_is_followed_again()
    {
        using Play play = Start();
        var jump = (JumpStageController)Load("Hammer");
        CameraFollow camera = CameraFollow.inst!;
        var (all, counts) = (new List<Component>(), new List<int>());
        for (int i = 0; i < 30; i++)
        {
            play.Wait(0.3);
            jump.StartJumpMotion(0.5f);
            play.Until(() => Player.State.Value == SCState.physics);
            StagePlay.Drop(new(100, 2));
            play.Wait(1);
            Assert.Equal(12, camera.cam.Size);
            LevelController.instance.MapItemController.DropAtPosition(Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!, new(100, 2));
            GameSystem.inst.ReturnToCheckpoint();
            play.Wait(1.5);
            Assert.Equal((true, CameraFollow.defaultCamSize), (camera.TempTaskStoped(), MathF.Round(camera.cam.Size, 1)));
            Assert.InRange(Vector2.Distance(camera.Object.Position, Hip), 0, 5);
            Scenes.All(all);
            counts.Add(all.Count);
        }
        Assert.Equal(counts[1], counts[^1]);
    }

    /// <summary>They may touch: for a moment he is in both.</summary>
    [Fact]
    public void Whoever_goes_from_one_camera_zone_to_the_next_is_seen_as_that_says()
    {
        using Play play = Start();
        var jump = (JumpStageController)Load("Hammer");
        var next = Create<CameraTrigger>("Prefabs/LevelObjects/CameraTrigger");
        (next.Object.Position, next.view) = (new(104, 2), next.view with { targetCamSize = 8 });
        play.Wait(0.6);
        jump.StartJumpMotion(0.5f);
        play.Until(() => Player.State.Value == SCState.physics);
        foreach ((float x, float size) in new[] { (100, 12f), (102, 8), (104, 8) })
        {
            StagePlay.Drop(new(x, 2));
            play.Wait(0.8);
            Assert.Equal(size, CameraFollow.inst!.cam.Size, 0.1f);
        }
    }

    [Fact]
    public void Where_the_way_depends_on_it_he_sets_how_stiff_he_is_for_this_level_only()
    {
        using Play play = Start();
        Load("Hammer");
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameplayUI.inst.CurrentScreen is ControlScreen_Ragdoll);
        play.Wait(0.3);
        play.Hold(Key.A, 0.1);
        Assert.Equal((JointsParamsState.weak_2_joint, JointsParamsState.strong_2_joint), (Player.physicsController.jointParamsState, SPController.PlayerJoints));
    }

    /// <summary>Ten frames a second, as a level that is slow to load has them.</summary>
    [Theory]
    [InlineData("Level25", 9)]
    [InlineData("Level26", 7)]
    public void The_first_view_comes_however_slowly_a_level_starts(string level, float size)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, FrameRate = 10, DeveloperMode = true });
        play.Wait(2);
        Assert.Equal(size, CameraFollow.inst!.cam.Size);
    }

    [Fact]
    public void Whoever_sits_on_the_rocket_flies_through_the_window_and_finds_it_back_for_his_next_try()
    {
        using Play play = Play.Start("Level19");
        play.Until(() => Game.gameMode is { IsRunning: true });
        MissileVehicle rocket = Scenes.First<Level19Helper>()!.Rocket!;
        Vector2 place = rocket.MainRb.Object.Position;
        Player.SwitchToRagdoll();
        rocket.MountStick(Player, pose: null);
        play.Until(() => Player.GetCurrentRootT().Position.X > 38);
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        play.Frames(2);
        Assert.True(rocket.MainRb.Object.ActiveInScene);
        Assert.Equal(place, rocket.MainRb.Object.Position, (a, b) => Vector2.Distance(a, b) < 0.2f);
    }

    [Fact]
    public void Whoever_dies_on_the_sledge_and_goes_on_finds_it_in_the_air_and_rides_it_again()
    {
        using Play play = Play.Start("Level06");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SceneObject sledge = Scenes.FindObject("raft")!;
        float height = sledge.Position.Y;
        Ride();
        Player.Die();
        GameSystem.inst.Respawn();
        GameplayUI.inst.Show(true);
        play.Wait(1);
        Assert.Equal(height, sledge.Position.Y);
        Ride();

        void Ride()
        {
            play.Hold(Key.Space, 0.65);
            play.Until(() => Clock.Scale < 0.1);
            play.Wait(2);
            play.Hold(Key.Space, 0.1);
            play.Until(() => sledge.Position.Y < height - 3);
        }
    }

    /// <summary>He comes to the floors, and sets how stiff he is.</summary>
    [Theory]
    [InlineData("second limp stiff", 0)]
    [InlineData("first stiff", 0)]
    [InlineData("limp first", 1)]
    [InlineData("first limp stiff", 1)]
    [InlineData("second first limp stiff", 3)]
    public void Floors_open_one_after_the_other(string deeds, int state)
    {
        using Play play = Figures.Yard();
        SController figure = Figures.AddPlayer(0, 1);
        var tower = Create<Level07Helper>("Prefabs/Scripts/Level07Helper");
        (tower.floor, tower.floor2) = (Create<Trapdoor>("Prefabs/LevelObjects/Trapdoor"), Create<Trapdoor>("Prefabs/LevelObjects/Trapdoor"));
        play.Wait(1.1);
        Assert.Equal((200, 200), (figure.maxHealth, figure.health));
        foreach (string deed in deeds.Split(' '))
        {
            if (deed == "first")
                tower.EnterFloor1();
            else if (deed == "second")
                tower.EnterFloor2();
            else
                figure.physicsController.SetJointParams(deed == "limp" ? JointsParamsState.weak_2_joint : JointsParamsState.strong_2_joint);
            play.Frames(2);
        }
        Assert.Equal((state, state == 0, state < 3), (tower.helperState, tower.floor.Floor.Enabled, tower.floor2.Floor.Enabled));
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.Equal((0, true, true), (tower.helperState, tower.floor.Floor.Enabled, tower.floor2.Floor.Enabled));
    }

    [Fact]
    public void Whoever_swims_before_the_bow_is_drawn_onto_it_and_hops_nowhere()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_River");
        play.Hold(Key.Space, 0.5);
        play.Until(static () => Player.State.Value == SCState.physics, within: 20);
        StagePlay.Drop(new(24, 0.5f));
        SceneObject hip = Player.GetLimb("spine0").GetTransform(), bow = Scenes.First<Figurehead>()!.Object;
        Vector2 place = hip.Position;
        play.Until(() =>
        {
            Assert.InRange(Vector2.Distance(place, hip.Position), 0, 0.7f);
            place = hip.Position;
            return Vector2.Distance(place, bow.Position) < 0.1f;
        });
    }

    static T Create<T>(string template) where T : Component => Assets.Get<Template>(template)!.Create<T>();

    static Play Start(int rate = 60) => StagePlay.Start(new StartOptions { Scene = "Test_Scripts", FrameRate = rate, DeveloperMode = true });

    static void Catch(Play play, string stage)
    {
        var jump = (JumpStageController)Load(stage);
        play.Wait(0.5);
        jump.StartJumpMotion((34 - jump.minAngle) / (jump.maxAngle - jump.minAngle));
        play.Until(() => Player.physicsController.isGrabbing, within: 4);
    }

    static StageController Load(string name)
    {
        StageController stage = Scenes.FindObject(name)!.Get<StageController>()!;
        LevelController.instance.CurrentStage.Value?.RemoveStick();
        LevelController.instance.LoadStage(stage);
        return stage;
    }
}
