using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The truck with the hat on its roof. He can't be killed: what hits him hurts his truck, and makes his hat hop. Now and then he falls back, blows his horn and shoves.</summary>
public class HatTruck : BossfightCarVehicle
{
    const float UnkillableHealth = 1e6f;

    /// <summary>Metres and seconds.</summary>
    const float HopHeight = 0.2f, HopTime = 0.25f, LeapHeight = 2, LeapTime = 0.8f;

    /// <summary>Metres from its goal at which it is near enough for a shove.</summary>
    const float ShoveDistance = 3;

    /// <summary>In seconds: between two shoves, from the horn to a shove, and how long that lasts.</summary>
    const float ShoveInterval = 4, ShoveWarning = 0.9f, ShoveTime = 2.2f;

    /// <summary>Metres behind its goal from which it comes, and beyond it: farther than the player is.</summary>
    const float RunUpDistance = 4, ShoveReach = 14;

    static readonly Vector2 BonnetPosition = new(1.5f, 0.8f);

    public SceneObject Hat;
    public AudioSource HornSound, RetreatSound;
    public Particles Smoke;

    Vector2 _hatPosition;
    float _goalOffset;

    bool IsBehindPlayer => SPlayer.instance.controller.GetCurrentRootT().Position.X > Position.X;

    public override void SetGoalPosition(Vector2 position) => base.SetGoalPosition(position + new Vector2(_goalOffset, 0));

    /// <summary>For this time.</summary>
    public override void GiveUp()
    {
        base.GiveUp();
        StopRoutines();
        _goalOffset = 0;
        RetreatSound.Play();
    }

    /// <summary>He has had enough: his bonnet bursts, and his hat flies up.</summary>
    public void BurstBonnet()
    {
        FX.Particle("Grenade", Position + BonnetPosition, 0);
        Smoke.Play();
        CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        TossHat(LeapHeight, LeapTime);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        SController hat = Driver.controller;
        hat.SetMaxHealth(UnkillableHealth);
        hat.life.healthbar.Object.Active = false;
        hat.OnLimbDamageEvent += (_, args, _) => Vehicle.TakeDamage(args);
        Vehicle.OnTakeDamage += _ => TossHat(HopHeight, HopTime);
        Vehicle.CollisionNotifier!.OnRigidbodyCollisionEnter += OnBump;
        _hatPosition = Hat.LocalPosition;
        HornSound.Play();
        Run(Shove());
    }

    IEnumerator<After> Shove()
    {
        while (true)
        {
            yield return After.Seconds(ShoveInterval);
            yield return After.True(() => MathF.Abs(_goalPosition.X - Position.X) < ShoveDistance && IsBehindPlayer);
            HornSound.Play();
            Smoke.Play();
            _goalOffset = -RunUpDistance;
            yield return After.Seconds(ShoveWarning);
            Smoke.Stop();
            _goalOffset = ShoveReach;
            yield return After.Seconds(ShoveTime);
            _goalOffset = 0;
        }
    }

    void OnBump(Contact contact)
    {
        if (contact.OtherBody?.GetInParents<Vehicle>() is { Stick.IsPlayer: true })
            CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Medium);
    }

    void TossHat(float height, float time)
    {
        Tween.Stop(Hat);
        Tween.Value(Hat, 0, 1, time, progress => Hat.LocalPosition = _hatPosition + new Vector2(0, height * MathF.Sin(progress * MathF.PI))).InRealTime();
    }
}
