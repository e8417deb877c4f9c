using Korvo.Audio;
using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Every rocket here flies, except the one that he sits on. That leaves as soon as he has got off.</summary>
public class Level19Helper : LevelHelper
{
    /// <summary>In game seconds.</summary>
    const float FlightTime = 1.3f;

    /// <summary>In degrees.</summary>
    const float Climb = 32;

    /// <summary>In metres.</summary>
    const float Flight = 17;

    const string Burst = "Firework_3";

    public MissileVehicle? Rocket;
    public AudioInfoSO StartSound = LevelParts.Effect("FireworkStart"), BurstSound = LevelParts.Effect("FireworkBurst");

    Place _place;
    bool _isRidden;

    SceneObject Body => Rocket!.MainRb.Object;

    protected override void OnStarted()
    {
        _place = Body.Local;
        this.Listen<OnInGameRestartEvent>(_ => Return());
    }

    protected override void OnFrame()
    {
        bool wasRidden = _isRidden;
        _isRidden = Rocket!.IsMounted;
        if (wasRidden && !_isRidden && SController.Played is { CurrentModel: StickModel.Physics })
            FlyOff();
    }

    void FlyOff()
    {
        Rocket!.Enabled = false;
        AudioManager.Instance.PlayAt(StartSound, Body.Position);
        Body.TweenAngle(Climb, FlightTime).With(Ease.OutQuad);
        Body.TweenPosition(Body.Position + Flight * Geometry.Direction(Climb), FlightTime).With(Ease.InQuad).Then(Explode);
    }

    void Explode()
    {
        FX.Particle(Burst, Body.Position, 0);
        AudioManager.Instance.PlayAt(BurstSound, Body.Position);
        Body.Active = false;
    }

    void Return()
    {
        Tween.Stop(Body);
        (Body.Local, Body.Active, Rocket!.Enabled, _isRidden) = (_place, true, true, false);
    }
}
