using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.DevTools.Weapons;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay;

namespace Mirevale.Tests.DevTools.Sandbox;

public class SandboxTests
{
    [Fact]
    public void Recorded_strip_shows_the_figure_in_every_frame()
    {
        string file = Path.GetTempFileName();
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureSandbox { IsRunning: true });
        Task strip = FrameStrip.Record(file, count: 3, seconds: 0.1f);
        play.Until(() => strip.IsCompleted);
        using Texture pictures = Texture.Decode(File.ReadAllBytes(file))!;
        File.Delete(file);
        Assert.All(Enumerable.Range(0, 3), i => Assert.True(ShowsFigure(pictures.Crop(i * pictures.Width / 3, 0, pictures.Width / 3, pictures.Height))));
    }

    [Fact]
    public void Mouse_and_keys_can_sling_shoot_and_drag_figures()
    {
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureSandbox { IsRunning: true });
        play.Wait(1);
        SController player = FigureSandbox.Figure, enemy = GetFigures().First(figure => figure != player);
        play.Drag(ToPixels(new(3, 4)), ToPixels(new(2, 5)), 0.1);
        Assert.InRange(Vector2.Distance(player.physicsController.GetRootVelocity(), new(5, -5)), 0, 1.5f);
        play.Wait(2);
        play.Hold(Key.G, 0.1);
        play.Until(() => player.State.Value == SCState.animation);

        play.Finger(0, TouchPhase.Moved, ToPixels(enemy.GetCurrentRootT().Position));
        play.Hold(Key.X, 0.1);
        Assert.Equal(90, enemy.health);
        Vector2 initialPosition = enemy.GetCurrentRootT().Position;
        play.Finger(0, TouchPhase.Began, ToPixels(initialPosition));
        play.Finger(0, TouchPhase.Moved, ToPixels(initialPosition + new Vector2(0, 1)));
        play.Wait(1);
        Assert.InRange(enemy.GetCurrentRootT().Position.Y - initialPosition.Y, 0.5f, 1.5f);
    }

    [Fact]
    public void Pose_editor_moves_only_the_dragged_hand()
    {
        using Play play = Play.Start("Dev_Figure");
        play.Until(() => Game.gameMode is FigureSandbox { IsRunning: true });
        play.Hold(Key.P, 0.1);
        play.Wait(1);
        SController figure = FigureSandbox.Figure;
        SceneObject hand = figure.ikController.GetIKUnit("rarmIK")!.ikSolver.Tip;
        Vector2 goal = figure.ikController.armsIKRoot.Position + new Vector2(0.45f, 0.1f);
        play.Drag(ToPixels(hand.Position), ToPixels(goal), 0.5);
        play.Wait(0.5);
        Assert.Equal(SCState.animation, figure.State.Value);
        Assert.InRange(Vector2.Distance(hand.Position, goal), 0, 0.05f);
    }

    [Fact]
    public void Pose_editor_saves_only_what_has_changed()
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
        Assert.Equal(Wave, ReadFile());
        Change(0, (pose, arm) => (pose.Angles[arm] = 30, pose).pose);
        Assert.Equal(Wave.Replace("[0, 10]", "[0, 30]").Replace("[2, 10]", "[2, 30]"), ReadFile());
        Assert.Equal(30, file.GetPose(2).Pose.Angles[SUtils.GetLimb("rarm1")]);

        string ReadFile() => File.ReadAllText(Path.Combine(Assets.Root, "Wave.json"));

        void Change(float time, Func<StickPose, int, StickPose> change)
        {
            (StickPose pose, Vector2 hip) = file.GetPose(time);
            file.SaveStickPose(time, change(pose, SUtils.GetLimb("rarm1")), hip);
        }
    }

    [Fact]
    public void Grip_editor_moves_the_weapon_together_with_the_hands()
    {
        using Play play = Play.Start("Dev_Range");
        play.Until(() => GameSystem.inst is { State: GameState.BeforeGameplay });
        play.Hold(Key.G, 0.1);
        play.Wait(0.5);
        SWeapon pistol = Scenes.First<GripEditor>()!.Weapon;
        SceneObject hand = pistol.currentController!.ikController.GetIKUnit("rarmIK")!.ikSolver.Tip;
        Vector2 grip = pistol.defaultPlacement.weaponLocalPositionOffset, middle = pistol.shootPoint.Position - pistol.shootPoint.LocalPosition / 2, offset = new(-0.1f, 0.2f);
        play.Drag(ToPixels(middle), ToPixels(middle + offset), 0.5);
        play.Wait(0.1);
        Assert.InRange(Vector2.Distance(grip + offset, pistol.defaultPlacement.weaponLocalPositionOffset), 0, 0.02f);
        Assert.InRange(Vector2.Distance(hand.Position, pistol.weaponT.Position), 0, 0.02f);
    }

    [Fact]
    public void Riding_editor_moves_hands_and_attaches_them_to_the_vehicle()
    {
        using Play play = Play.Start("Dev_Garage");
        play.Until(() => GameSystem.inst is { State: GameState.BeforeGameplay });
        play.Hold(Key.G, 0.1);
        play.Wait(0.5);
        SceneObject arm = FigureSandbox.Figure.animationController.animationLimbs[SUtils.GetLimb("rarm2")].t;
        var wrist = new Vector2(FigureInfo.Current["rarm2"].Bone.Length(), 0);
        Vector2 goal = arm.ToWorld(wrist) + new Vector2(-0.1f, 0.15f);
        play.Drag(ToPixels(arm.ToWorld(wrist)), ToPixels(goal), 0.5);
        Assert.InRange(Vector2.Distance(arm.ToWorld(wrist), goal), 0, 0.03f);
        Assert.NotNull(arm.Get<JointPresenter>());
        play.Hold(Key.T, 0.1);
        Assert.Null(arm.Get<JointPresenter>());
        play.Hold(Key.T, 0.1);
        Assert.Equal("body", arm.Get<JointPresenter>()?.ConnectedTransform.Name);
    }

    static Vector2 ToPixels(Vector2 position) => Scenes.First<Camera>()!.ToScreen(position);

    static List<SController> GetFigures()
    {
        var figures = new List<SController>();
        Scenes.All(figures);
        return figures;
    }

    static bool ShowsFigure(Texture picture) => picture.Pixels.Count(pixel => pixel == Color.Parse("#FFF4DE").Packed) > 1000;
}
