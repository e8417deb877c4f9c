using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Weapons;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;

namespace Mirevale.Tests.DevTools.Sandbox;

public class YardTests
{
    [Fact]
    public void A_developer_takes_a_strip_of_the_figure()
    {
        string file = Path.GetTempFileName();
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureSandbox { IsRunning: true });
        Task strip = FrameStrip.Record(file, pictures: 3, seconds: 0.1f);
        play.Until(() => strip.IsCompleted);
        using Texture pictures = Texture.Decode(File.ReadAllBytes(file))!;
        File.Delete(file);
        Assert.All(Enumerable.Range(0, 3), i => Assert.True(ShowsFigure(pictures.Crop(i * pictures.Width / 3, 0, pictures.Width / 3, pictures.Height))));
    }

    [Fact]
    public void A_developer_slings_pulls_shoots_and_wakes_the_figure()
    {
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureSandbox { IsRunning: true });
        play.Wait(1);
        SController player = FigureSandbox.Figure, enemy = Figures().First(figure => figure != player);
        play.Drag(PixelOf(new(3, 4)), PixelOf(new(2, 5)), 0.1);
        Assert.InRange(Vector2.Distance(player.physicsController.GetRootVelocity(), new(5, -5)), 0, 1.5f);
        play.Wait(2);
        play.Hold(Key.G, 0.1);
        play.Until(() => player.State.Value == SCState.animation);

        play.Finger(0, TouchPhase.Moved, PixelOf(enemy.GetCurrentRootT().Position));
        play.Hold(Key.X, 0.1);
        Assert.Equal(90, enemy.health);
        Vector2 before = enemy.GetCurrentRootT().Position;
        play.Finger(0, TouchPhase.Began, PixelOf(before));
        play.Finger(0, TouchPhase.Moved, PixelOf(before + new Vector2(0, 1)));
        play.Wait(1);
        Assert.InRange(enemy.GetCurrentRootT().Position.Y - before.Y, 0.5f, 1.5f);
    }

    [Fact]
    public void At_the_pose_desk_a_hand_follows_the_mouse_and_the_figure_stays()
    {
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureSandbox { IsRunning: true });
        play.Hold(Key.P, 0.1);
        play.Wait(1);
        SController figure = FigureSandbox.Figure;
        SceneObject hand = figure.ikController.GetIKUnit("rarmIK")!.ikSolver.Tip;
        Vector2 goal = figure.ikController.armsIKRoot.Position + new Vector2(0.45f, 0.1f);
        play.Drag(PixelOf(hand.Position), PixelOf(goal), 0.5);
        play.Wait(0.5);
        Assert.Equal(SCState.animation, figure.State.Value);
        Assert.InRange(Vector2.Distance(hand.Position, goal), 0, 0.05f);
    }

    [Fact]
    public void The_pose_desk_writes_what_was_changed_and_leaves_the_rest()
    {
        const string Wave = """
            {
              "type": "MotionClip",
              "length": 2,
              "loop": true,
              "tracks": {
                "rarm1": [[0, 10], [1, 20.5], [2, 10]],
                "hipY": [[0, 0.05], [1, 0]]
              },
              "events": [[1, "SAController.OnAnimation", "Footstep"]]
            }

            """;
        using var content = new ContentFolder { ["Wave"] = Wave };
        var file = new PoseFile("Wave", Assets.Get<MotionClip>("Wave"));
        Change(1, (pose, _) => pose);
        Assert.Equal(Wave, Written());
        Change(0, (pose, arm) => (pose.Angles[arm] = 30, pose).pose);
        Assert.Equal(Wave.Replace("[0, 10]", "[0, 30]").Replace("[2, 10]", "[2, 30]"), Written());
        Assert.Equal(30, file.GetPose(2).Pose.Angles[SUtils.GetLimb("rarm1")]);

        string Written() => File.ReadAllText(Path.Combine(Assets.Root, "Wave.json"));

        void Change(float time, Func<StickPose, int, StickPose> change)
        {
            (StickPose pose, Vector2 hip) = file.GetPose(time);
            file.SaveStickPose(time, change(pose, SUtils.GetLimb("rarm1")), hip);
        }
    }

    [Fact]
    public void At_the_grip_desk_a_weapon_follows_the_mouse_with_both_hands()
    {
        using Play play = Play.Start("Dev_Range");
        play.Until(() => GameSystem.inst is { State: GameState.BeforeGameplay });
        play.Hold(Key.G, 0.1);
        play.Wait(0.5);
        SWeapon pistol = Scenes.First<GripDesk>()!.Weapon;
        SceneObject hand = pistol.currentController!.ikController.GetIKUnit("rarmIK")!.ikSolver.Tip;
        Vector2 grip = pistol.defaultPlacement.weaponLocalPositionOffset, middle = pistol.shootPoint.Position - pistol.shootPoint.LocalPosition / 2, way = new(-0.1f, 0.2f);
        play.Drag(PixelOf(middle), PixelOf(middle + way), 0.5);
        play.Wait(0.1);
        Assert.InRange(Vector2.Distance(grip + way, pistol.defaultPlacement.weaponLocalPositionOffset), 0, 0.02f);
        Assert.InRange(Vector2.Distance(hand.Position, pistol.weaponT.Position), 0, 0.02f);
    }

    [Fact]
    public void At_the_riding_desk_a_hand_follows_the_mouse_and_is_tied_where_it_lies()
    {
        using Play play = Play.Start("Dev_Garage");
        play.Until(() => GameSystem.inst is { State: GameState.BeforeGameplay });
        play.Hold(Key.G, 0.1);
        play.Wait(0.5);
        SceneObject arm = FigureSandbox.Figure.animationController.animationLimbs[SUtils.GetLimb("rarm2")].t;
        var wrist = new Vector2(FigureInfo.Current["rarm2"].Bone.Length(), 0);
        Vector2 goal = arm.ToWorld(wrist) + new Vector2(-0.1f, 0.15f);
        play.Drag(PixelOf(arm.ToWorld(wrist)), PixelOf(goal), 0.5);
        Assert.InRange(Vector2.Distance(arm.ToWorld(wrist), goal), 0, 0.03f);
        Assert.NotNull(arm.Get<JointPresenter>());
        play.Hold(Key.T, 0.1);
        Assert.Null(arm.Get<JointPresenter>());
        play.Hold(Key.T, 0.1);
        Assert.Equal("body", arm.Get<JointPresenter>()?.ConnectedTransform.Name);
    }

    static Vector2 PixelOf(Vector2 place) => Scenes.First<Camera>()!.ToScreen(place);

    static List<SController> Figures()
    {
        var figures = new List<SController>();
        Scenes.All(figures);
        return figures;
    }

    static bool ShowsFigure(Texture picture) => picture.Pixels.Count(pixel => pixel == Color.Parse("#FFF4DE").Packed) > 1000;
}
