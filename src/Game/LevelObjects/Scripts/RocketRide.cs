using Korvo.Audio;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Launches a rocket shortly after the player mounts it. The rocket explodes in front of the boathouse, and the player flies on through the window.</summary>
public class RocketRide : LevelHelper
{
    const float LaunchDelay = 0.9f, FlightTime = 1.1f;   // seconds

    const string BurstEffect = "Firework_3";

    public MissileVehicle? Rocket;
    public Vector2 Goal;   // where the rocket explodes
    public Vector2 EjectVelocity;   // m/s; the player's velocity after the explosion
    public AudioInfoSO StartSound = LevelParts.GetEffectSound("FireworkStart"), BurstSound = LevelParts.GetEffectSound("FireworkBurst");

    Transform2D _initialTransform;
    Routine _rideRoutine;

    SceneObject Body => Rocket!.MainRb.Object;

    protected override void OnStarted()
    {
        _initialTransform = Body.LocalTransform;
        _rideRoutine = Run(Ride());
        this.Listen<OnInGameRestartEvent>(_ =>
        {
            _rideRoutine.Stop();
            (Body.LocalTransform, Body.Active, Rocket!.Enabled) = (_initialTransform, true, true);
            _rideRoutine = Run(Ride());
        });
    }

    IEnumerator<After> Ride()
    {
        yield return After.True(() => Rocket!.IsMounted);
        yield return After.Seconds(LaunchDelay);
        Rocket!.Enabled = false;
        Vector2 start = Body.Position;
        AudioManager.Instance.PlayAt(StartSound, start);
        Rocket.MainRb.RotateTo(Geometry.AngleOf(Goal - start));
        for (float time = 0; time < FlightTime; time += Clock.Step)
        {
            Rocket.MainRb.MoveTo(Vector2.Lerp(start, Goal, time * time / (FlightTime * FlightTime)));
            yield return After.Step;
        }
        FX.Particle(BurstEffect, Body.Position, 0);
        AudioManager.Instance.PlayAt(BurstSound, Body.Position);
        if (Rocket.Stick is { } rider)
        {
            Rocket.Dismount();
            rider.physicsController.LimbsRbAction(limb => limb.Velocity = EjectVelocity);
        }
        Body.Active = false;
    }
}
