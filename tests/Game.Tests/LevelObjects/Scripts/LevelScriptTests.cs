using Korvo.Ropes;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Movers;
using Mirevale.LevelObjects.Scripts;
using Mirevale.LevelObjects.Scripts.Jungle;
using Mirevale.Tests.Gameplay;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.LevelObjects.Scripts;

public class LevelScriptTests
{
    static SController Player => StageLevel.Player;
    static Vector2 HipPosition => Player.GetCurrentRootT().Position;

    /// <summary>The player lets go of the dustbin about 50 degrees below its axle, then steers the trolley to the right for five seconds.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void The_dustbin_and_the_trolley_behave_the_same_at_any_frame_rate(int frameRate)
    {
        using Play play = Start(frameRate);
        Vector2 axle = Scenes.First<Level18Helper>()!.trashBox.Position;
        JumpAndGrab(play, "Hammer");
        play.WaitGame(4);
        Assert.Equal(12, CameraFollow.inst!.cam.Size);
        play.Until(() => Geometry.AngleOf(HipPosition - axle) is > -52 and < -40);
        Player.Ungrab();
        Assert.True(CameraFollow.inst.TempTaskStoped());
        play.Until(() => HipPosition.Y < 1);
        Assert.InRange(HipPosition.X - axle.X, 12, 15);

        JumpAndGrab(play, "Claw");
        play.WaitGame(1);
        SceneObject trolley = Scenes.First<Level24Helper>()!.trashBox;
        float start = trolley.Position.X;
        play.Press(Key.Right);
        play.WaitGame(5);
        Assert.Equal(26, trolley.Position.X - start, 1f);
        Assert.True(Player.physicsController.isGrabbing);
    }

    /// <summary>The guards are all unhurt, and there is no way back to them.</summary>
    [Fact]
    public void Players_who_fly_past_the_bowling_guards_still_get_to_the_jeep()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Hill");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);   // skips the camera's tour of the level
        play.Hold(Key.Right, 1);
        play.Hold(Key.E, 0.1);
        Vector2 offset = new Vector2(-31, 20) - Player.GetCurrentRootT().Position;
        Player.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        play.Until(static () => Player.IsMountedOnVehicle && HipPosition.X > -2, within: 12);
    }

    /// <summary>Without the ball, they could hang there forever.</summary>
    [Fact]
    public void Players_on_the_chain_return_if_the_ball_is_lost_in_the_river()
    {
        using Play play = RunningLevel.Start("Level13");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.4);
        play.Hold(Key.Right, 0.1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Player.physicsController.isHanging);
        SceneObject ball = Scenes.First<PressurePlate>()!.Weight!;
        ball.Position = new(3.8f, 0);
        play.Until(() => StageLevel.CurrentStageName == "Jump" && ball.Position.X > 10, within: 9);
    }

    /// <summary>The barrels explode under the jeep because the player didn't jump off in time.</summary>
    [Fact]
    public void Players_who_never_brake_finish_the_bowling_level_with_health_left()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Hill");
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Hold(Key.Left, 0.5);
        play.Press(Key.Right);
        play.Until(static () => RunningLevel.Level.HasEnded, within: 30);
        Assert.InRange(Player.healthPercent, 0.25f, 1);
    }

    [Fact]
    public void Cargo_dropped_on_the_guards_does_not_block_the_player()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Treetops");
        play.Wait(1);
        play.Hold(Key.Space, 1);
        play.Until(static () => Player.State.Value == SCState.physics);
        StageLevel.DropPlayer(new(22, 1));
        Scenes.FindObject("first load")!.GetInChildren<VerletRope>()!.Cut(0.5f);
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        play.Until(static () => StageLevel.CurrentStageName == "second", within: 12);
    }

    /// <summary>Players who land in front of the wall can't get any further.</summary>
    [Theory]
    [InlineData(Key.Right)]
    [InlineData(Key.Left)]
    public void Both_the_flattest_and_the_steepest_jump_clear_the_riflemens_wall(Key turnKey)
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Treetops");
        Scenes.FindObject("second")!.Get<JumpStageController>()!.BecomeCheckpoint();
        GameSystem.inst.ForgiveFall();
        play.Until(static () => StageLevel.CurrentStageName == "second");
        RunningLevel.StartStage();
        play.Hold(turnKey, 1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => HipPosition.X > 52.5f, within: 6);
    }

    /// <summary>If the bandits stayed alert, the next jump would lead straight into their line of fire.</summary>
    [Fact]
    public void The_soup_queue_calms_down_when_the_player_returns_to_the_checkpoint()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Soup");
        SEnemy first = GameSystem.inst.RemainingEnemies.MinBy(static enemy => enemy.Object.Position.X)!;
        float sightRange = first.weapons.attackRadius;
        first.controller.health--;
        Assert.True(first.weapons.attackRadius > 10);
        GameSystem.inst.ForgiveFall();
        Assert.Equal(sightRange, first.weapons.attackRadius);
    }

    /// <summary>The player jumps at full speed, 15 metres before the drawbridge's hinge.</summary>
    [Theory]
    [InlineData(65, 30, 36)]
    [InlineData(45, 12, 16)]
    public void A_drawbridge_stops_players_who_jump_too_low_but_lets_them_cross_later(float angle, float minDistance, float maxDistance)
    {
        using Play play = Start();
        RunStageController run = Scenes.First<RunStageController>()!;
        run.defaultJumpAngle = angle;
        LoadStage("Moat");
        play.Hold(Key.Space, 1.1);
        double start = Clock.Now;
        play.Until(() => run.RunState.Value == RunStageController.RunStageState.IsInZone);
        play.Wait(0.3);
        play.Hold(Key.Space, 0.1);
        play.WaitGame(start + 7 - Clock.Now);
        Assert.InRange(HipPosition.X - run.Object.Position.X, minDistance, maxDistance);
        Assert.InRange(Scenes.First<Drawbridge>()!.Hinge.Angle, -25, 4);   // the bridge may already be tipping
        play.Hold(Key.Up, 0.1);
        play.Until(() => HipPosition.X > run.Object.Position.X + 38, within: 30);
    }

    /// <summary>Meanwhile, a banknote is flying after the player.</summary>
    [Fact]
    public void The_camera_follows_the_player_again_after_a_return_from_a_camera_zone()
    {
        using Play play = Start();
        var jump = (JumpStageController)LoadStage("Hammer");
        CameraFollow camera = CameraFollow.inst!;
        var (components, counts) = (new List<Component>(), new List<int>());
        for (int i = 0; i < 30; i++)
        {
            play.Wait(0.3);
            jump.StartJumpMotion(0.5f);
            play.Until(() => Player.State.Value == SCState.physics);
            StageLevel.DropPlayer(new(100, 2));
            play.Wait(1);
            Assert.Equal(12, camera.cam.Size);
            LevelController.instance.MapItemController.DropAtPosition(Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!, new(100, 2));
            GameSystem.inst.ReturnToCheckpoint();
            play.Wait(1.5);
            Assert.Equal((true, CameraFollow.defaultCamSize), (camera.TempTaskStoped(), MathF.Round(camera.cam.Size, 1)));
            Assert.InRange(Vector2.Distance(camera.Object.Position, HipPosition), 0, 5);
            Scenes.All(components);
            counts.Add(components.Count);
        }
        Assert.Equal(counts[1], counts[^1]);
    }

    /// <summary>The two zones touch, so the player is briefly in both.</summary>
    [Fact]
    public void Moving_to_the_next_camera_zone_switches_to_its_view()
    {
        using Play play = Start();
        var jump = (JumpStageController)LoadStage("Hammer");
        var nextZone = Create<CameraTrigger>("Prefabs/LevelObjects/CameraTrigger");
        (nextZone.Object.Position, nextZone.view) = (new(104, 2), nextZone.view with { targetCamSize = 8 });
        play.Wait(0.6);
        jump.StartJumpMotion(0.5f);
        play.Until(() => Player.State.Value == SCState.physics);
        foreach ((float x, float size) in new[] { (100, 12f), (102, 8), (104, 8) })
        {
            StageLevel.DropPlayer(new(x, 2));
            play.Wait(0.8);
            Assert.Equal(size, CameraFollow.inst!.cam.Size, 0.1f);
        }
    }

    [Fact]
    public void Stiffness_is_not_remembered_from_levels_that_require_changing_it()
    {
        using Play play = Start();
        LoadStage("Hammer");
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameplayUI.inst.CurrentScreen is ControlScreen_Ragdoll);
        play.Wait(0.3);
        play.Hold(Key.A, 0.1);
        Assert.Equal((JointsParamsState.weak_2_joint, JointsParamsState.strong_2_joint), (Player.physicsController.jointParamsState, SPController.PlayerJointStrength));
    }

    /// <summary>Levels that load slowly start at about ten frames per second.</summary>
    [Theory]
    [InlineData("Level25", 9)]
    [InlineData("Level26", 7)]
    public void The_first_view_appears_even_if_a_level_starts_slowly(string level, float size)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, FrameRate = 10, DeveloperMode = true });
        play.Wait(2);
        Assert.Equal(size, CameraFollow.inst!.cam.Size);
    }

    [Fact]
    public void The_rocket_takes_players_through_the_window_and_is_back_for_the_next_try()
    {
        using Play play = Play.Start("Level19");
        play.Until(() => Game.gameMode is { IsRunning: true });
        MissileVehicle rocket = Scenes.First<RocketRide>()!.Rocket!;
        Vector2 position = rocket.MainRb.Object.Position;
        Player.SwitchToRagdoll();
        rocket.MountStick(Player, pose: null);
        play.Until(() => Player.GetCurrentRootT().Position.X > 38);
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        play.Frames(2);
        Assert.True(rocket.MainRb.Object.ActiveInScene);
        Assert.Equal(position, rocket.MainRb.Object.Position, (a, b) => Vector2.Distance(a, b) < 0.2f);
    }

    [Fact]
    public void Players_who_die_on_the_raft_can_ride_it_again()
    {
        using Play play = Play.Start("Level06");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SceneObject raft = Scenes.FindObject("raft")!;
        float height = raft.Position.Y;
        Ride();
        Player.Die();
        GameSystem.inst.Respawn();
        GameplayUI.inst.Show(true);
        play.Wait(1);
        Assert.Equal(height, raft.Position.Y);
        Ride();

        void Ride()
        {
            play.Hold(Key.Space, 0.65);
            play.Until(() => Clock.Scale < 0.1);
            play.Wait(2);
            play.Hold(Key.Space, 0.1);
            play.Until(() => raft.Position.Y < height - 3);
        }
    }

    /// <summary>The possible actions are reaching a trapdoor, going limp and stiffening up.</summary>
    [Theory]
    [InlineData("second limp stiff", 0)]
    [InlineData("first stiff", 0)]
    [InlineData("limp first", 1)]
    [InlineData("first limp stiff", 1)]
    [InlineData("second first limp stiff", 3)]
    public void Trapdoors_open_one_after_the_other(string actions, int state)
    {
        using Play play = Figures.OpenSandbox();
        SController figure = Figures.AddPlayer(0, 1);
        var script = Create<Level07Helper>("Prefabs/Scripts/Level07Helper");
        (script.floor, script.floor2) = (Create<Trapdoor>("Prefabs/LevelObjects/Trapdoor"), Create<Trapdoor>("Prefabs/LevelObjects/Trapdoor"));
        play.Wait(1.1);
        Assert.Equal((200, 200), (figure.maxHealth, figure.health));
        foreach (string action in actions.Split(' '))
        {
            if (action == "first")
                script.EnterFloor1();
            else if (action == "second")
                script.EnterFloor2();
            else
                figure.physicsController.SetJointParams(action == "limp" ? JointsParamsState.weak_2_joint : JointsParamsState.strong_2_joint);
            play.Frames(2);
        }
        Assert.Equal((state, state == 0, state < 3), (script.helperState, script.floor.Floor.Enabled, script.floor2.Floor.Enabled));
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        Assert.Equal((0, true, true), (script.helperState, script.floor.Floor.Enabled, script.floor2.Floor.Enabled));
    }

    [Fact]
    public void Players_who_swim_in_front_of_the_bow_are_pulled_onto_it_smoothly()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_River");
        play.Hold(Key.Space, 0.5);
        play.Until(static () => Player.State.Value == SCState.physics, within: 20);
        StageLevel.DropPlayer(new(24, 0.5f));
        SceneObject hip = Player.GetLimb("spine0").GetTransform(), bow = Scenes.First<Figurehead>()!.Object;
        Vector2 position = hip.Position;
        play.Until(() =>
        {
            Assert.InRange(Vector2.Distance(position, hip.Position), 0, 0.7f);
            position = hip.Position;
            return Vector2.Distance(position, bow.Position) < 0.1f;
        });
    }

    static T Create<T>(string template) where T : Component => Assets.Get<Template>(template)!.Create<T>();

    static Play Start(int frameRate = 60) => StageLevel.Start(new StartOptions { Scene = "Test_Scripts", FrameRate = frameRate, DeveloperMode = true });

    static void JumpAndGrab(Play play, string stage)
    {
        var jump = (JumpStageController)LoadStage(stage);
        play.Wait(0.5);
        jump.StartJumpMotion((34 - jump.minAngle) / (jump.maxAngle - jump.minAngle));
        play.Until(() => Player.physicsController.isGrabbing, within: 4);
    }

    static StageController LoadStage(string name)
    {
        StageController stage = Scenes.FindObject(name)!.Get<StageController>()!;
        LevelController.instance.CurrentStage.Value?.RemoveStick();
        LevelController.instance.LoadStage(stage);
        return stage;
    }
}
