using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.Equipment.Vehicles.Mounts;

public class MountTests
{
    [Fact]
    public void Cannon_shots_follow_the_displayed_arc()
    {
        using Play play = RidingLevel.StartOnFoot();
        var cannon = RidingLevel.Find<CannonVehicle>("Cannon");
        play.GetOn(cannon);
        foreach (string? shotsLeft in new[] { "2", "1", null })
        {
            play.Hold(Key.Left, 0.7);
            play.Wait(0.1);
            Vector2[] arc = [.. cannon.Trajectory._line.Points];
            play.Hold(Key.Space, 0.05);
            Assert.False(RidingLevel.Player.IsMountedOnVehicle);
            play.Wait(1);
            Vector2 playerPosition = RidingLevel.Player.GetCurrentRootT().Position;
            Assert.Equal(GetHeight(playerPosition.X, arc), playerPosition.Y, 0.5f);
            Assert.Equal(shotsLeft != null, RidingLevel.UseButton.Object.ActiveInScene);
            if (shotsLeft == null)
                break;
            Assert.Contains(shotsLeft, RidingLevel.UseButton.Text!.Text);
            play.Hold(Key.E, 0.1);
            Assert.Same(cannon, RidingLevel.Player.CurrentVehicle);
        }

        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(0.3);
        play.SetOffAndGetOff();
        play.GetOn(cannon);
    }

    [Fact]
    public void Mounted_machine_gun_can_be_fired_aimed_and_left()
    {
        using Play play = RidingLevel.StartOnFoot();
        var gun = RidingLevel.Find<TurretVehicle>("Machine gun");
        SEnemy enemy = Scenes.First<SEnemy>()!;
        StageLevel.DropPlayer(gun.Handle.Object.Position + new Vector2(-0.5f, 0));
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

    [Fact]
    public void Mounted_machine_gun_also_fires_on_slow_computers()
    {
        using Play play = StageLevel.Start(new StartOptions { Scene = "Test_Riding", FrameRate = 5, DeveloperMode = true });
        play.SetOffAndGetOff();
        play.GetOn(RidingLevel.Find<TurretVehicle>("Machine gun"));
        play.Press(Key.Space);
        play.Until(() => Scenes.First<BulletTrail>() != null, within: 1);
    }

    [Theory]
    [InlineData("Cannon")]
    [InlineData("Machine gun")]
    public void Opposite_keys_leave_the_barrel_where_it_is(string name)
    {
        using Play play = RidingLevel.StartOnFoot();
        GunVehicle gun = RidingLevel.Find<GunVehicle>(name);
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
    public void Barrel_follows_the_pointer_and_a_click_fires(string name)
    {
        using Play play = RidingLevel.StartOnFoot();
        GunVehicle gun = RidingLevel.Find<GunVehicle>(name);
        SController enemy = Scenes.First<SEnemy>()!.controller;
        (SceneObject barrel, float health) = (gun.Muzzle.Parent!, enemy.health);
        play.GetOn(gun);
        play.Wait(2);
        PointAt(new(3, 5));
        play.Hold(Key.Right, 0.5);
        Assert.InRange(GetAngle(), 0, 45);

        PointAt(gun is CannonVehicle ? new(5, 4) : enemy.GetCurrentRootT().Position - barrel.Position);
        float aimedAngle = GetAngle();
        play.Hold(Key.Left, 0.1);
        play.Wait(0.3);
        Assert.NotEqual(aimedAngle, GetAngle(), 5f);
        play.Tap(Input.Pointer.Position);   // the pointer hasn't moved
        play.Until(() => gun is CannonVehicle ? !gun.IsMounted : Scenes.First<BulletTrail>() != null, within: 1);
        Assert.Equal(aimedAngle, GetAngle(), 2f);
        Assert.True(gun is CannonVehicle || enemy.health < health);

        void PointAt(Vector2 offset)
        {
            Vector2 pixel = CameraFollow.inst!.cam.ToScreen(barrel.Position + offset);
            play.Finger(0, TouchPhase.Moved, pixel);
            play.Wait(0.8);
            if (gun is CannonVehicle cannon)
                Assert.Equal(offset.Y, GetHeight(barrel.Position.X + offset.X, cannon.Trajectory._line.Points) - barrel.Position.Y, 0.5f);
            else
                Assert.Equal(Geometry.AngleOf(offset), GetAngle(), 4f);
        }

        float GetAngle() => Geometry.AngleOf(gun.Muzzle.Position - barrel.Position);
    }

    static float GetHeight(float x, Vector2[] arc)
    {
        (Vector2 from, Vector2 to) = arc.Zip(arc.Skip(1)).First(segment => segment.Second.X > x);
        return float.Lerp(from.Y, to.Y, (x - from.X) / (to.X - from.X));
    }
}
