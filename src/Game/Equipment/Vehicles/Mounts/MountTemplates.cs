using Mirevale.Core.Bodies;
using Mirevale.Gameplay.View;
using Mirevale.Ui.Audio;
using Mirevale.Ui.Effects;
using static Mirevale.LevelObjects.LevelParts;

namespace Mirevale.Equipment.Vehicles.Mounts;

/// <summary>What is ridden without being driven.</summary>
static class MountTemplates
{
    const string Prefabs = "Prefabs/Vehicles/", Sheet = "Vehicles/vehicles#";

    /// <summary>Before and behind a rider.</summary>
    const int FrontOrder = 90, BackOrder = -60;

    [Template(Prefabs + "Cannon_0")]
    static SceneObject Cannon()
    {
        const float axle = 0.92f, length = 1.38f;
        var cannon = Standing(new CannonVehicle
        {
            GunRb = new() { Kinematic = true },
            ShootPoint = new("muzzle", at: new(-length, 0)),
            Trajectory = new() { _line = new() { Width = 0.12f, Order = FrontOrder, Gradient = new((0, Paint.Cream)) { Alphas = [(0, 0.9f), (1, 0)] } } },
            CameraShake = Shake("Medium"),
            ShotParticles = ParticleParts.Puffs(12, ParticleSource.Cone(25), new(0.4f, 1)),
            ShotAudioInfo = Assets.Get<AudioInfoSO>("Audio/Infos/Weapons/Cannon")!,
            RemountButton = Make.IconButton("back", 96, Paint.Sun),
            RemountsLeftText = Make.Number(),
        }, "Cannon_0", "Cannon", camera: 9);
        cannon.ShotParticles.Emits = false;
        cannon.ShootPoint.Add(new SceneObject("smoke", turn: 180) { cannon.ShotParticles });
        cannon.MainRb.Object.Add(Picture(Sheet + "launcher", FrontOrder + 1));
        cannon.MainRb.Object.Add(new SceneObject("wheel", at: new(0, 0.5f)) { Picture(Sheet + "launcher-wheel", FrontOrder + 2) });
        cannon.Object.Add(new SceneObject("barrel", at: new(0, axle), turn: cannon.StartGunAngle)
        {
            cannon.GunRb, cannon.ShootPoint, new SceneObject("picture", turn: 180) { Picture(Sheet + "launcher-barrel", FrontOrder) },
        });
        cannon.Object.Add(cannon.Trajectory);
        cannon.Object.Add(cannon.Trajectory._line);
        cannon.Object.Add(cannon.CanvasRoot = new("shots left", at: new(0, 2.8f), scale: new(0.01f))
        {
            new Canvas { Kind = CanvasKind.World, Order = FrontOrder + 3 }, UiRect.At(Spot.Center, new(240, 120)),
            Make.Row(cannon.RemountButton, cannon.RemountsLeftText),
        });
        return cannon.Object;
    }

    [Template(Prefabs + "Missile_0")]
    static SceneObject Missile()
    {
        MissileVehicle missile = Standing(new MissileVehicle(), "Missile_0", "Missile", camera: 9);
        missile.MainRb.Object.Add(Picture(Sheet + "missile", BackOrder));
        missile.MainRb.Object.Add(new SceneObject("flame", at: new(-1.42f, 0)) { Picture(Sheet + "missile-flame", BackOrder - 1) });
        return missile.Object;
    }

    /// <summary>Its chassis stays where it is, or goes where its code moves it.</summary>
    static T Standing<T>(T vehicle, string type, string screen, float camera) where T : Vehicle
    {
        vehicle.MainRb = new() { Kinematic = true };
        vehicle.IgnoreCollisionOnMount = true;
        vehicle.Info = Assets.Get<VehicleInfo>("Content/VehicleInfos/" + type)!;
        vehicle.Poses = [Assets.Get<VehiclePose>($"Vehicles/Poses/{type}_0")!];
        vehicle.ControlScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/" + screen);
        vehicle.CameraArgs = new() { WorldOffset = new(4, 1), CamSize = camera };
        _ = new SceneObject(type) { vehicle, new SceneObject("body") { vehicle.MainRb } };
        return vehicle;
    }
}
