using Korvo.Audio;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Every rocket here flies, also the one that he sits on, after a moment in which it doesn't look like it. It bursts before the boathouse, and he goes on through the window. Whoever gets off is left behind.</summary>
public class Level19Helper : LevelHelper
{
    /// <summary>In game seconds.</summary>
    const double Doubt = 0.9, FlightTime = 1.1;

    const string Burst = "Firework_3";

    public MissileVehicle? Rocket;

    /// <summary>Where it bursts.</summary>
    public Vector2 Goal;

    /// <summary>How fast he flies on from there.</summary>
    public Vector2 Throw;
    public AudioInfoSO StartSound = LevelParts.Effect("FireworkStart"), BurstSound = LevelParts.Effect("FireworkBurst");

    Place _place;
    Vector2 _start;
    double _startTime = double.PositiveInfinity;

    SceneObject Body => Rocket!.MainRb.Object;

    protected override void OnStarted()
    {
        _place = Body.Local;
        this.Listen<OnInGameRestartEvent>(_ => Return());
    }

    protected override void OnFixedStep()
    {
        if (!Body.Active)
            return;
        if (double.IsPositiveInfinity(_startTime) && Rocket!.IsMounted)
            _startTime = Clock.StepNow + Doubt;
        if (Clock.StepNow < _startTime)
            return;
        if (Rocket!.Enabled)
            TakeOff();
        double share = (Clock.StepNow - _startTime) / FlightTime;
        Rocket.MainRb.MoveTo(Vector2.Lerp(_start, Goal, (float)(share * share)));
        if (share >= 1)
            Explode();
    }

    void TakeOff()
    {
        Rocket!.Enabled = false;
        _start = Body.Position;
        AudioManager.Instance.PlayAt(StartSound, _start);
        Rocket.MainRb.TurnTo(Geometry.AngleOf(Goal - _start));
    }

    void Explode()
    {
        FX.Particle(Burst, Body.Position, 0);
        AudioManager.Instance.PlayAt(BurstSound, Body.Position);
        if (Rocket!.Stick is { } rider)
        {
            Rocket.Dismount();
            foreach (SPhysicsLimb limb in rider.physicsController.physicsLimbs)
                limb.rb.Velocity = Throw;
        }
        Body.Active = false;
    }

    void Return()
    {
        (Body.Local, Body.Active, Rocket!.Enabled, _startTime) = (_place, true, true, double.PositiveInfinity);
    }
}
