using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.Equipment.Vehicles.Mounts;

public class MountTests
{
    [Fact]
    public void The_cannon_shoots_him_along_its_arc_three_times()
    {
        using Play play = Rides.BeginOnFoot();
        var cannon = Rides.Find<CannonVehicle>("Cannon");
        play.GetOn(cannon);
        foreach (string? left in new[] { "2", "1", null })
        {
            play.Hold(Key.Left, 0.7);
            play.Wait(0.1);
            Vector2[] arc = [.. cannon.Trajectory._line.Points];
            play.Hold(Key.Space, 0.05);
            Assert.False(Rides.Player.IsMountedOnVehicle);
            play.Wait(1);
            Vector2 ball = Rides.Player.GetCurrentRootT().Position;
            Assert.Equal(HeightAt(ball.X, arc), ball.Y, 0.5f);
            Assert.Equal(left != null, Rides.UseButton.Object.ActiveInScene);
            if (left == null)
                break;
            Assert.Contains(left, Rides.UseButton.Text!.Text);
            play.Hold(Key.E, 0.1);
            Assert.Same(cannon, Rides.Player.CurrentVehicle);
        }

        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(0.3);
        play.SetOffAndGetOff();
        play.GetOn(cannon);
    }

    [Fact]
    public void Whoever_holds_the_machine_gun_fires_ten_shots_a_second()
    {
        using Play play = Rides.BeginOnFoot();
        var gun = Rides.Find<TurretVehicle>("Machine gun");
        SEnemy enemy = Scenes.First<SEnemy>()!;
        StagePlay.Drop(gun.Handle.Object.Position + new Vector2(-0.5f, 0));
        play.Until(() => gun.IsMounted, within: 1);
        play.Wait(0.5);

        float before = enemy.controller.health;
        play.Hold(Key.Space, 1);
        Assert.InRange(before - enemy.controller.health, 40, 90);

        play.Hold(Key.Left, 2);
        Assert.Equal(60, Geometry.AngleOf(gun.Muzzle.Right), 5f);
        play.Hold(Key.E, 0.1);
        Assert.False(gun.IsMounted);
    }

    [Theory]
    [InlineData("Cannon")]
    [InlineData("Machine gun")]
    public void Both_keys_together_leave_the_barrel_where_it_is(string name)
    {
        using Play play = Rides.BeginOnFoot();
        GunVehicle gun = Rides.Find<GunVehicle>(name);
        play.GetOn(gun);
        play.Hold(Key.Left, 0.5);
        play.Wait(0.5);
        float angle = gun.Muzzle.Angle;
        play.Press(Key.Left);
        play.Hold(Key.Right, 0.5);
        Assert.Equal(angle, gun.Muzzle.Angle, 1f);
    }

    [Theory]
    [InlineData("Cannon")]
    [InlineData("Machine gun")]
    public void The_barrel_follows_the_pointer_and_a_click_fires(string name)
    {
        using Play play = Rides.BeginOnFoot();
        GunVehicle gun = Rides.Find<GunVehicle>(name);
        SController enemy = Scenes.First<SEnemy>()!.controller;
        (SceneObject barrel, float health) = (gun.Muzzle.Parent!, enemy.health);
        play.GetOn(gun);
        play.Wait(2);
        PointAt(new(3, 5));
        play.Hold(Key.Right, 0.5);
        Assert.InRange(Angle(), 0, 45);

        PointAt(gun is CannonVehicle ? new(5, 4) : enemy.GetCurrentRootT().Position - barrel.Position);
        float aimed = Angle();
        play.Hold(Key.Left, 0.1);
        play.Wait(0.3);
        Assert.NotEqual(aimed, Angle(), 5f);
        play.Tap(Input.Pointer.Position);   // where it still lies
        play.Until(() => gun is CannonVehicle ? !gun.IsMounted : Scenes.First<BulletTrail>() != null, within: 1);
        Assert.Equal(aimed, Angle(), 2f);
        Assert.True(gun is CannonVehicle || enemy.health < health);

        void PointAt(Vector2 way)
        {
            Vector2 pixel = CameraFollow.inst!.cam.ToScreen(barrel.Position + way);
            play.Finger(0, TouchPhase.Moved, pixel);
            play.Wait(0.8);
            if (gun is CannonVehicle cannon)
                Assert.Equal(way.Y, HeightAt(barrel.Position.X + way.X, cannon.Trajectory._line.Points) - barrel.Position.Y, 0.5f);
            else
                Assert.Equal(Geometry.AngleOf(way), Angle(), 4f);
        }

        float Angle() => Geometry.AngleOf(gun.Muzzle.Position - barrel.Position);
    }

    static float HeightAt(float x, Vector2[] arc)
    {
        (Vector2 from, Vector2 to) = arc.Zip(arc.Skip(1)).First(piece => piece.Second.X > x);
        return float.Lerp(from.Y, to.Y, (x - from.X) / (to.X - from.X));
    }
}
