using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Shakes;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The truck with the hat on its roof. He can't be killed: what hits him hurts his truck, and makes his hat hop. Now and then he falls back, blows his horn and shoves.</summary>
public class HatTruck : BossfightCarVehicle
{
    const float Unkillable = 1e6f;

    /// <summary>Metres and seconds.</summary>
    const float HopHeight = 0.2f, HopTime = 0.25f, LeapHeight = 2, LeapTime = 0.8f;

    /// <summary>Metres from its goal at which it is near enough for a shove.</summary>
    const float Near = 3;

    /// <summary>In seconds: between two shoves, from the horn to a shove, and how long that lasts.</summary>
    const float ShovePause = 4, ShoveWarning = 0.9f, ShoveTime = 2.2f;

    /// <summary>Metres behind its goal from which it comes, and beyond it: farther than the player is.</summary>
    const float RunUp = 4, Thrust = 14;

    static readonly Vector2 Bonnet = new(1.5f, 0.8f);

    public SceneObject Hat;
    public AudioSource Horn, Away;
    public Particles Smoke;

    Vector2 _hatPlace;
    float _advance;

    bool IsBehindPlayer => SPlayer.instance.controller.GetCurrentRootT().Position.X > Position.X;

    public override void SetGoalPosition(Vector2 position) => base.SetGoalPosition(position + new Vector2(_advance, 0));

    /// <summary>For this time.</summary>
    public override void GiveUp()
    {
        base.GiveUp();
        StopRoutines();
        _advance = 0;
        Away.Play();
    }

    /// <summary>He has had enough: his bonnet bursts, and his hat flies up.</summary>
    public void Burst()
    {
        FX.Particle("Grenade", Position + Bonnet, 0);
        Smoke.Play();
        CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        Toss(LeapHeight, LeapTime);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        SController hat = Driver.controller;
        hat.SetMaxHealth(Unkillable);
        hat.life.healthbar.Object.Active = false;
        hat.OnLimbDamageEvent += (_, args, _) => Vehicle.TakeDamage(args);
        Vehicle.OnTakeDamage += _ => Toss(HopHeight, HopTime);
        Vehicle.CollisionNotifier!.OnRigidbodyCollisionEnter += OnBump;
        _hatPlace = Hat.LocalPosition;
        Horn.Play();
        Run(Shove());
    }

    IEnumerator<After> Shove()
    {
        while (true)
        {
            yield return After.Seconds(ShovePause);
            yield return After.True(() => MathF.Abs(_goalPosition.X - Position.X) < Near && IsBehindPlayer);
            Horn.Play();
            Smoke.Play();
            _advance = -RunUp;
            yield return After.Seconds(ShoveWarning);
            Smoke.Stop();
            _advance = Thrust;
            yield return After.Seconds(ShoveTime);
            _advance = 0;
        }
    }

    void OnBump(Contact contact)
    {
        if (contact.OtherBody?.GetInParents<Vehicle>() is { Stick.IsPlayer: true })
            CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Medium);
    }

    void Toss(float height, float time)
    {
        Tween.Stop(Hat);
        Tween.Value(Hat, 0, 1, time, way => Hat.LocalPosition = _hatPlace + new Vector2(0, height * MathF.Sin(way * MathF.PI))).InRealTime();
    }
}
