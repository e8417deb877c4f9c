using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Weapons;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Tests.Equipment.Vehicles;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Hud;

namespace Mirevale.Tests.Gameplay.Cameras;

public class AutoFramingTests
{
    /// <summary>High above the level.</summary>
    static readonly Vector2 Start = new(0, 101), Landing = new(13, 100);

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1900, 500)]
    [InlineData(720, 1280)]
    public void Who_is_thrown_high_sees_where_he_will_land(int width, int height)
    {
        var (play, camera, target) = LevelView.Open(size: new(width, height));
        using Play _ = play;
        Scenes.Active.Add(new SceneObject("roof", at: Landing) { new Collider(Shape.Box(10, 0.1f)) });
        target.Position = Start;
        play.Wait(2);
        var body = new Body();
        target.Add(body);
        body.Velocity = Geometry.Direction(70) * 14;
        float size = camera.cam.Size;
        for (double begin = Clock.Now; target.Position.Y > Landing.Y;)
        {
            play.Frames(1);
            Assert.InRange(MathF.Abs(camera.cam.Size - size), 0, 0.2f);
            size = camera.cam.Size;
            Box view = camera.cam.View;
            Assert.True(view.Contains(target.Position));
            Assert.True(Clock.Now - begin < 0.5 || view.Contains(Landing), $"{Clock.Now - begin:0.00} s: {view}");
        }
        Assert.InRange(size, CameraFollow.defaultCamSize, 13);
        body.Kinematic = true;
        play.Wait(2.5f);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, 0.02f);
    }

    /// <summary>Below him is the ground as long as a view can hold both, then the way before him.</summary>
    [Fact]
    public void The_pilot_of_a_helicopter_never_sticks_to_the_edge_of_the_view()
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
            Vector2 place = (RidingLevel.Player.GetCurrentRootT().Position - view.Low) / view.Size;
            Assert.True(place is { X: > 0.25f and < 0.75f, Y: > 0.25f and < 0.75f }, $"{key}: {place}");
        }
    }

    [Fact]
    public void Whoever_catches_a_rope_lets_go_of_it_or_leaves_a_cannon_is_followed_gently()
    {
        var (play, camera, target) = LevelView.Open();
        using Play _ = play;
        SController figure = SPlayer.instance.controller;
        target.Position = figure.GetCurrentRootT().Position;
        play.Wait(2);
        camera.Swing = new(target.Position + new Vector2(-12, 5), 6);
        Glide();
        Assert.Equal(target.Position.Y, camera.Object.Position.Y, 1f);
        camera.Swing = null;
        Glide();
        camera.SetFollowArgs(new() { WorldOffset = new(16, 5), CamSize = 12 });
        play.Wait(2);
        camera.LeaveVehicle(figure.animationController, "spine0");
        Glide();

        void Glide()
        {
            for (double end = Clock.Now + 2; Clock.Now < end;)
            {
                (Vector2 place, float size) = (camera.Object.Position, camera.cam.Size);
                play.Frames(1);
                Assert.InRange(Vector2.Distance(place, camera.Object.Position), 0, 0.5f);
                Assert.InRange(MathF.Abs(size - camera.cam.Size), 0, 0.25f);
            }
        }
    }

    /// <summary>A crash throws him off, and is seen closely.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_close_look_the_view_rests_though_he_has_just_left_his_car(bool looksFirst)
    {
        var (play, camera, target) = LevelView.Open();
        using Play _ = play;
        camera.SetFollowArgs(new() { WorldOffset = new(6, 2), CamSize = 9 });
        play.Wait(2);
        if (looksFirst)
            Look();
        camera.LeaveVehicle(SPlayer.instance.controller.animationController, "spine0");
        play.Frames(5);
        if (!looksFirst)
            Look();
        play.Until(camera.TempTaskStoped);
        for (double end = Clock.Now + 1; Clock.Now < end; play.Frames(1))
            Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, 0.1f);

        void Look()
        {
            camera.TempFollow(new() { target = target, targetCamSize = 3, inTransitionTime = 0.1f, followTime = 0.5f, outTransitionTime = 0.3f });
            play.Wait(0.3);
        }
    }

    [Fact]
    public void Whoever_dies_is_seen_though_the_view_was_with_his_shot()
    {
        var (play, camera, target) = LevelView.Open();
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
    public void Whoever_aims_back_sees_as_far_as_he_shoots_and_the_view_rests_while_he_sweeps_past_the_vertical(int width, int height)
    {
        using Play play = TestLevel.Open(new(width, height));
        TestLevel.LeaveStage();
        SPlayer player = SPlayer.instance;
        play.Hold(Key.Up, 0.1);
        play.Wait(2);
        play.Hold(Key.F, 0.1);
        play.Wait(2);
        SWeapon weapon = player.weapons.currentWeapon!;
        float ahead = Lead();
        Turn(Key.Left, to: 115);
        for (int i = 0; i < 3; i++)
        {
            Turn(Key.Right, to: 65);
            Turn(Key.Left, to: 115);
        }
        Assert.Equal(ahead, Lead(), 0.1f);

        Turn(Key.Left, to: 175);
        float lead = Lead();
        for (double end = Clock.RealNow + 1.5; Clock.RealNow < end; lead = Lead())
        {
            play.Frames(1);
            Assert.InRange(lead - Lead(), -0.01, 0.4);
        }
        Box view = CameraFollow.inst!.cam.View;
        Assert.True(view.Contains(weapon.shootPoint.Position - new Vector2(weapon.shotDistance, 0)), $"{view}");
        Assert.True(view.Contains(player.controller.GetCurrentRootT().Position + new Vector2(2, 0)), $"{view}");

        Turn(Key.Right, to: 5);
        play.Wait(2);
        Assert.Equal(ahead, Lead(), 0.1f);

        float Lead() => CameraFollow.inst!.Object.Position.X - player.controller.GetCurrentRootT().Position.X;

        void Turn(Key key, float to)
        {
            play.Press(key);
            play.Until(() => MathF.Abs(Geometry.NormalizeAngle(Geometry.AngleOf(weapon.shootPoint.Right) - to)) < 3);
            play.Release(key);
        }
    }

    [Fact]
    public void What_the_mouse_shows_stays_under_it_until_that_seeks_more_at_the_edge()
    {
        using Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        StagePlay.Drop(new(0, 200));   // nor does where he will land widen the view
        CameraFollow.inst!.CutToTarget();
        play.Hold(Key.F, 0.1);
        play.Wait(0.8);
        Vector2 behind = PointAt(0.15f);
        play.Wait(2);
        Assert.Equal(0, Vector2.Distance(behind, PointAt(0.15f)), 0.2f);
        PointAt(0.15f, height: 0.97f);
        play.Wait(2);
        Assert.Equal(0, Vector2.Distance(behind, PointAt(0.15f)), 0.2f);
        Assert.True(PointAt(0.02f).X > behind.X - 4);
        play.Wait(2);
        Assert.True(PointAt(0.02f).X < behind.X - 5);

        Vector2 PointAt(float share, float height = 0.5f)
        {
            play.Finger(0, TouchPhase.Moved, App.Size * new Vector2(share, height));
            play.Frames(1);
            return CameraFollow.inst!.ScreenToWorld(Input.Pointer.Position);
        }
    }

    /// <summary>The level looks ahead, but he has jumped over two riflemen.</summary>
    [Fact]
    public void Whoever_walks_back_sees_where_he_goes()
    {
        using Play play = RunningLevel.Start("Campaign_Jungle_Treetops");
        SController player = SPlayer.instance.controller;
        play.Wait(1);
        play.Hold(Key.Space, 1);
        play.Until(() => player.State.Value == SCState.physics);
        StagePlay.Drop(new(63, 1));
        play.Wait(1);
        play.Hold(Key.Up, 0.1);
        play.Wait(0.8);
        Assert.Equal(SOrientation.left, player.Orientation);
        Assert.True(CameraFollow.inst!.cam.View.Contains(new(54, 1)), $"{CameraFollow.inst.cam.View}");
    }

    /// <summary>With each step his hip sways out over the edge, and far below it is the ground.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(8, true)]
    public void Whoever_treads_on_the_spot_at_a_brink_sees_the_same_until_he_falls(float speed, bool seesMore)
    {
        using Play play = TestLevel.Open();
        TestLevel.LaunchPlayer(play);
        SController player = SPlayer.instance.controller;
        player.movement.Walk();
        SceneObject hip = player.GetLimb("spine0").GetTransform();
        hip.Get<Body>()!.Velocity = new(0, -speed);
        (Vector2, float) view = (hip.Position, 7);
        Assert.Equal(seesMore, new AutoFraming().Frame(CameraFollow.inst!.cam, hip, view, null, default, 1) != view);
    }
}
