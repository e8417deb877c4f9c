using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Chase;

/// <summary>The boss's truck, which takes all damage for its driver. It regularly drops back, honks and rams the player.</summary>
public class BossTruck : BossfightCarVehicle
{
    const float UnkillableHealth = 1e6f;
    const float HatHopHeight = 0.2f, HatHopTime = 0.25f, HatLeapHeight = 2, HatLeapTime = 0.8f;   // metres, and seconds in real time
    const float ShoveDistance = 3;   // metres; the truck only rams the player when it's this close to its usual position
    const float ShoveInterval = 4,   // seconds between attempts
        ShoveWarningTime = 0.9f,   // seconds from honking to accelerating
        ShoveTime = 2.2f;   // seconds
    const float RunUpDistance = 4,   // metres the truck drops back before it rams the player
        ShoveReach = 14;   // metres the truck then aims past its usual position, to hit the player at speed

    static readonly Vector2 BonnetPosition = new(1.5f, 0.8f);

    public SceneObject Hat;
    public AudioSource HornSound, RetreatSound;
    public Particles Smoke;

    Vector2 _hatPosition;
    float _goalOffset;

    bool IsBehindPlayer => SPlayer.instance.controller.GetCurrentRootT().Position.X > Position.X;

    public override void SetGoalPosition(Vector2 position) => base.SetGoalPosition(position + new Vector2(_goalOffset, 0));

    /// <summary>Makes the truck fall back until the next phase.</summary>
    public override void GiveUp()
    {
        base.GiveUp();
        StopRoutines();
        _goalOffset = 0;
        RetreatSound.Play();
    }

    /// <summary>Blows up the bonnet and tosses the hat into the air to show that a phase is over.</summary>
    public void BurstBonnet()
    {
        FX.Particle("Grenade", Position + BonnetPosition, 0);
        Smoke.Play();
        CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        TossHat(HatLeapHeight, HatLeapTime);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        SController boss = Driver.controller;
        boss.SetMaxHealth(UnkillableHealth);
        boss.life.healthbar.Object.Active = false;
        boss.OnLimbDamageEvent += (_, args, _) => Vehicle.TakeDamage(args);
        Vehicle.OnTakeDamage += _ => TossHat(HatHopHeight, HatHopTime);
        Vehicle.CollisionNotifier!.OnRigidbodyCollisionEnter += OnBump;
        _hatPosition = Hat.LocalPosition;
        HornSound.Play();
        Run(ShovePlayerRepeatedly());
    }

    IEnumerator<After> ShovePlayerRepeatedly()
    {
        while (true)
        {
            yield return After.Seconds(ShoveInterval);
            yield return After.True(() => MathF.Abs(_goalPosition.X - Position.X) < ShoveDistance && IsBehindPlayer);
            HornSound.Play();
            Smoke.Play();
            _goalOffset = -RunUpDistance;
            yield return After.Seconds(ShoveWarningTime);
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
