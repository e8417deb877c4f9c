using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Tests.Equipment.Vehicles;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Gameplay.Cameras;

public class AutoFramingTests
{
    static readonly Vector2 Start = new(0, 101), Landing = new(13, 100);   // high above the level

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1900, 500)]
    [InlineData(720, 1280)]
    public void High_jumps_keep_the_player_and_the_landing_point_in_view(int width, int height)
    {
        var (play, camera, target) = CameraLevel.Start(size: new(width, height));
        using Play _ = play;
        Scenes.Active.Add(new SceneObject("roof", position: Landing) { new Collider(Shape.Box(10, 0.1f)) });
        target.Position = Start;
        play.Wait(2);
        var body = new Body();
        target.Add(body);
        body.Velocity = Geometry.Direction(70) * 14;
        float size = camera.cam.Size;
        for (double startTime = Clock.Now; target.Position.Y > Landing.Y;)
        {
            play.Frames(1);
            Assert.InRange(MathF.Abs(camera.cam.Size - size), 0, 0.2f);
            size = camera.cam.Size;
            Box view = camera.cam.View;
            Assert.True(view.Contains(target.Position));
            Assert.True(Clock.Now - startTime < 0.5 || view.Contains(Landing), $"{Clock.Now - startTime:0.00} s: {view}");
        }
        Assert.InRange(size, CameraFollow.defaultCamSize, 13);
        body.Kinematic = true;
        play.Wait(2.5f);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, 0.02f);
    }

    /// <summary>The view includes the ground as long as it is close enough, then shows more of what lies ahead.</summary>
    [Fact]
    public void Helicopter_pilots_are_never_at_the_edge_of_the_view()
    {
        using Play play = RidingLevel.Start();
        VehicleCommands.Take("Helicopter_0").Forget();
        play.Until(() => RidingLevel.Player.IsMountedOnVehicle);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Hold(Key.Up, 3.5);
        Assert.True(CameraFollow.inst!.cam.View.Low.Y < 0);
        foreach (Key key in new[] { Key.Up, Key.Right, Key.Left })
        {
            play.Hold(key, 6);
            Box view = CameraFollow.inst.cam.View;
            Vector2 position = (RidingLevel.Player.GetCurrentRootT().Position - view.Low) / view.Size;
            Assert.True(position is { X: > 0.25f and < 0.75f, Y: > 0.25f and < 0.75f }, $"{key}: {position}");
        }
    }

    [Fact]
    public void The_camera_moves_smoothly_on_and_off_ropes_and_out_of_cannons()
    {
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        SController figure = SPlayer.instance.controller;
        target.Position = figure.GetCurrentRootT().Position;
        play.Wait(2);
        camera.Swing = new(target.Position + new Vector2(-12, 5), 6);
        AssertMovesSmoothly();
        Assert.Equal(target.Position.Y, camera.Object.Position.Y, 1f);
        camera.Swing = null;
        AssertMovesSmoothly();
        camera.SetFollowArgs(new() { WorldOffset = new(16, 5), CamSize = 12 });
        play.Wait(2);
        camera.LeaveVehicle(figure.animationController, "spine0");
        AssertMovesSmoothly();

        void AssertMovesSmoothly()
        {
            for (double end = Clock.Now + 2; Clock.Now < end;)
            {
                (Vector2 position, float size) = (camera.Object.Position, camera.cam.Size);
                play.Frames(1);
                Assert.InRange(Vector2.Distance(position, camera.Object.Position), 0, 0.5f);
                Assert.InRange(MathF.Abs(size - camera.cam.Size), 0, 0.25f);
            }
        }
    }

    /// <summary>A crash shows a close-up and throws the player out of the car. The view must then return to its normal size and stay there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_view_is_steady_after_a_close_up_and_leaving_a_car(bool closeUpFirst)
    {
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        camera.SetFollowArgs(new() { WorldOffset = new(6, 2), CamSize = 9 });
        play.Wait(2);
        if (closeUpFirst)
            ShowCloseUp();
        camera.LeaveVehicle(SPlayer.instance.controller.animationController, "spine0");
        play.Frames(5);
        if (!closeUpFirst)
            ShowCloseUp();
        play.Until(camera.TempTaskStoped);
        for (double end = Clock.Now + 1; Clock.Now < end; play.Frames(1))
            Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, 0.1f);

        void ShowCloseUp()
        {
            camera.TempFollow(new() { target = target, targetCamSize = 3, inTransitionTime = 0.1f, followTime = 0.5f, outTransitionTime = 0.3f });
            play.Wait(0.3);
        }
    }

    [Fact]
    public void The_camera_returns_from_a_shot_when_the_player_dies()
    {
        var (play, camera, target) = CameraLevel.Start();
        using Play _ = play;
        SController figure = SPlayer.instance.controller;
        target.Position = figure.GetCurrentRootT().Position + new Vector2(60, 0);
        camera.TempFollow(new() { target = target, targetCamSize = 5, inTransitionTime = 0.1f, followTime = 1.5f });
        play.Wait(0.3);
        figure.Die();
        play.Wait(0.5);
        Assert.True(camera.cam.View.Contains(figure.GetCurrentRootT().Position));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Aiming_backwards_shows_the_weapons_range_without_jerks(int width, int height)
    {
        using Play play = TestLevel.Open(new(width, height));
        TestLevel.LeaveStage();
        SPlayer player = SPlayer.instance;
        play.Hold(Key.Up, 0.1);
        play.Wait(2);
        play.Hold(Key.F, 0.1);
        play.Wait(2);
        SWeapon weapon = player.weapons.currentWeapon!;
        float initialLead = GetLead();
        Aim(Key.Left, angle: 115);
        for (int i = 0; i < 3; i++)
        {
            Aim(Key.Right, angle: 65);
            Aim(Key.Left, angle: 115);
        }
        Assert.Equal(initialLead, GetLead(), 0.1f);

        Aim(Key.Left, angle: 175);
        float lead = GetLead();
        for (double end = Clock.RealNow + 1.5; Clock.RealNow < end; lead = GetLead())
        {
            play.Frames(1);
            Assert.InRange(lead - GetLead(), -0.01, 0.4);
        }
        Box view = CameraFollow.inst!.cam.View;
        Assert.True(view.Contains(weapon.shootPoint.Position - new Vector2(weapon.shotDistance, 0)), $"{view}");
        Assert.True(view.Contains(player.controller.GetCurrentRootT().Position + new Vector2(2, 0)), $"{view}");

        Aim(Key.Right, angle: 5);
        play.Wait(2);
        Assert.Equal(initialLead, GetLead(), 0.1f);

        float GetLead() => CameraFollow.inst!.Object.Position.X - player.controller.GetCurrentRootT().Position.X;

        void Aim(Key key, float angle)
        {
            play.Press(key);
            play.Until(() => MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(weapon.shootPoint.Right) - angle)) < 3);
            play.Release(key);
        }
    }

    [Fact]
    public void The_view_only_follows_the_mouse_near_the_edge()
    {
        using Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        StageLevel.DropPlayer(new(0, 200));   // too high for the landing point to widen the view
        CameraFollow.inst!.CutToTarget();
        play.Hold(Key.F, 0.1);
        play.Wait(0.8);
        Vector2 aimPoint = MoveMouse(0.15f);
        play.Wait(2);
        Assert.Equal(0, Vector2.Distance(aimPoint, MoveMouse(0.15f)), 0.2f);
        MoveMouse(0.15f, y: 0.97f);
        play.Wait(2);
        Assert.Equal(0, Vector2.Distance(aimPoint, MoveMouse(0.15f)), 0.2f);
        Assert.True(MoveMouse(0.02f).X > aimPoint.X - 4);
        play.Wait(2);
        Assert.True(MoveMouse(0.02f).X < aimPoint.X - 5);

        Vector2 MoveMouse(float x, float y = 0.5f)
        {
            play.Finger(0, TouchPhase.Moved, App.Size * new Vector2(x, y));
            play.Frames(1);
            return CameraFollow.inst!.ScreenToWorld(Input.Pointer.Position);
        }
    }

    /// <summary>The level's camera looks ahead, but the player has jumped over two enemies and walks back.</summary>
    [Fact]
    public void Players_who_walk_back_see_where_they_are_going()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Treetops");
        SController player = SPlayer.instance.controller;
        play.Wait(1);
        play.Hold(Key.Space, 1);
        play.Until(() => player.State.Value == SCState.physics);
        StageLevel.DropPlayer(new(63, 1));
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        play.Wait(0.8);
        Assert.Equal(SOrientation.left, player.Orientation);
        Assert.True(CameraFollow.inst!.cam.View.Contains(new(54, 1)), $"{CameraFollow.inst.cam.View}");
    }

    /// <summary>The player walks along an edge high above the ground. With each step, the hip sways out over it.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(8, true)]
    public void Swaying_over_an_edge_only_changes_the_view_if_the_player_falls(float speed, bool viewChanges)
    {
        using Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        SController player = SPlayer.instance.controller;
        player.movement.Walk();
        SceneObject hip = player.GetLimb("spine0").GetTransform();
        hip.Get<Body>()!.Velocity = new(0, -speed);
        (Vector2, float) view = (hip.Position, 7);
        Assert.Equal(viewChanges, new AutoFraming().FrameTarget(CameraFollow.inst!.cam, hip, view, null, default, 1) != view);
    }
}
