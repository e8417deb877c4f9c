using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A birthday cake the player bursts out of. It softens landings, and players who end up beside it leap back in.</summary>
public class SurpriseCake : Component
{
    const int Order = 120;   // in front of figures
    const float TopHeight = 3.7f, TrayHeight = 0.74f, HalfWidth = 2;   // metres; the player stands on the tray
    const float KeptSpeedFraction = 0.86f;   // fraction of the speed left after each physics step, because cream slows the player down
    const float WinnerHeight = 3.5f,   // metres from the ground to the hips of a cheering winner
        RiseRate = 4;   // m/s per metre left to rise
    const float MaxShake = 0.07f,   // metres the cake shakes when the jump is fully charged
        ShakeSpeed = 45;   // rad/s, real time
    const float ShoutTime = 0.9f,   // seconds
        LidLifetime = 1.6f;   // seconds before the lid falls apart
    const float KnifeFlightTime = 0.35f,   // seconds
        KnifeSpinAngle = 720, KnifeWobbleAngle = 14;   // degrees
    const float MoveThreshold = 0.7f;   // metres; shorter moves count as standing still
    const float MaxLyingTime = 2.5f, MaxStandingTime = 4,   // seconds beside the cake before the player leaps back in
        LeapHeight = 1.6f;   // metres above the cake
    const float LookUpCharge = 0.1f;   // how far the jump has to be charged before the eyes look up
    const int VariantCount = 3;   // number of cake sprites, and of lines the player can shout

    static readonly Vector2 LidVelocity = new(-2.2f, 8), SquashScale = new(0.06f, -0.08f);

    /// <summary>Where thrown knives stick in the cake, and their angles in degrees.</summary>
    static readonly (Vector2 Placement, float Angle)[] KnifeSlots = [(new(2.1f, 2.5f), -9), (new(1.6f, 3.35f), 14), (new(2.65f, 1.5f), 5)];

    public RunStageController? Stage;   // where the player starts; points upwards
    public SceneObject? Entrance;   // takes the player back to the stage; disabled after a win, so the player stays on top and cheers
    public SceneObject VisualRoot;
    public SpriteVisual CakeVisual;
    public CakeEyes Eyes;
    public Body Lid;
    public AudioSource PopSound, SplatSound, ThudSound;

    Vector2 _lastPosition;
    double _lastMoveTime;
    int _burstCount, _knifeCount;
    bool _isPlayerInside;

    /// <summary>Whether the player is waiting inside the cake.</summary>
    public bool IsOccupied => Stage is { Stick: not null, RunState.Value: RunStageController.RunStageState.None };

    /// <summary>How far the player has charged the jump, from 0 to 1.</summary>
    public float Charge => IsOccupied ? Math.Clamp(Stage!.Screen?.RunSpeed ?? 0, 0, 1) : 0;

    /// <summary>Throws a knife into the cake, which has room for three.</summary>
    public void ThrowKnife(Vector2 startPosition)
    {
        if (_knifeCount == KnifeSlots.Length)
            return;
        (Vector2 position, float angle) = KnifeSlots[_knifeCount++];
        var knife = new SceneObject("knife", position: Object.ToLocal(startPosition)) { LevelParts.CreatePicture("Props/birthday#knife", Order - 1) };
        VisualRoot.Add(knife);
        Eyes.StareAt(knife);
        Tween.Value(knife, angle - KnifeSpinAngle, angle, KnifeFlightTime, turn => knife.LocalAngle = turn).With(Ease.Linear);
        knife.TweenPosition(Object.ToWorld(position), KnifeFlightTime).With(Ease.Linear).Then(() =>
        {
            ThudSound.Play();
            Eyes.StareAt(knife);
            FX.Particle("Cream", knife.Position, 0);
            knife.PunchAngle(KnifeWobbleAngle, KnifeFlightTime * 2);
        });
    }

    protected override void OnStarted() => this.Observe(Stage!.RunState, (_, next) =>
    {
        if (next == RunStageController.RunStageState.IsRunning)
            this.WaitFrames(Burst, 1);   // let the run begin first
    });

    protected override void OnFrame()
    {
        float charge = Charge;
        VisualRoot.LocalPosition = new(charge * MaxShake * MathF.Sin((float)Clock.RealNow * ShakeSpeed), 0);
        if (charge > 0)
            VisualRoot.Scale = Vector2.One + charge * SquashScale;
        Eyes.Object.Active = IsOccupied;
        Eyes.IsPlayerCharging = charge > LookUpCharge;
        if (Stage!.Stick is { } figure)
            figure.animationController.animationObjectTransform.Angle = 0;   // the stage points up, but the figure should stand upright
        ReturnIdlePlayer();
    }

    /// <summary>Slows the player down inside the cake and stops them from shooting there.</summary>
    protected override void OnFixedStep()
    {
        bool hasWon = GameSystem.inst?.Result == GameResult.Win;
        Entrance?.Active = !hasWon;
        if (hasWon && IsOccupied)
        {
            Stage!.ForceExitStage();
            SController.PlayerFigure!.cheerController.Cheer();
        }
        bool isPlayerInside = SController.PlayerFigure is { CurrentModel: StickModel.Physics, IsMountedOnVehicle: false } figure && Stage!.CanEnter
            && Box.FromCenter(new(0, (TopHeight + TrayHeight) / 2), new(2 * HalfWidth, TopHeight - TrayHeight)).Contains(Object.ToLocal(figure.GetCurrentRootT().Position));
        if (isPlayerInside)
        {
            SPController limbs = SController.PlayerFigure!.physicsController;
            float remainingHeight = WinnerHeight - Object.ToLocal(limbs.GetRootT().Position).Y;
            limbs.LimbsRbAction(limb => limb.Velocity = hasWon ? new(limb.Velocity.X * KeptSpeedFraction, remainingHeight * RiseRate) : limb.Velocity * KeptSpeedFraction);
            SPlayer.instance.weapons.StopShooting();
        }
        SController.PlayerFigure?.IsHidden = isPlayerInside;
        if (isPlayerInside && !_isPlayerInside)
            Splash(SplatSound);
        _isPlayerInside = isPlayerInside;
    }

    /// <summary>Makes an idle player leap back into the cake, unless they are aiming, riding or hanging from something.</summary>
    void ReturnIdlePlayer()
    {
        if (SController.PlayerFigure is not { IsFree: true, IsMountedOnVehicle: false, physicsController.isHanging: false } figure || Vector2.Distance(figure.GetCurrentRootT().Position, _lastPosition) > MoveThreshold)
            (_lastPosition, _lastMoveTime) = (SController.PlayerFigure?.GetCurrentRootT().Position ?? default, Clock.Now);
        else if (Clock.Now > _lastMoveTime + (figure.RagdollState.Value == StickRagdollState.Walk ? MaxStandingTime : MaxLyingTime))
            LeapBack(figure);
    }

    void LeapBack(SController figure)
    {
        _lastMoveTime = Clock.Now;
        Vector2 top = Object.ToWorld(new(0, TopHeight));
        figure.movement.GoLimp();
        figure.movement.PlayStunt("cheer", 0.2f);
        figure.physicsController.LaunchTo(top, Math.Max(0, top.Y - figure.GetCurrentRootT().Position.Y) + LeapHeight);
        Say(figure, "Line.Encore");
    }

    void Burst()
    {
        SController figure = SController.PlayerFigure!;
        figure.animationController.PlayStunt("cheer", 0.1f);
        Say(figure, $"Line.Surprise.{_burstCount}");
        _burstCount = Math.Min(_burstCount + 1, VariantCount - 1);
        CakeVisual.Sprite = Assets.Get<Sprite>($"Props/birthday#cake-{_burstCount}");
        Stage!.TipRoot.Active = false;
        Splash(PopSound);
        CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Medium);
        if (!Lid.Kinematic)
            return;
        FX.Particle("Confetti", Object.ToWorld(new(0, TopHeight)), 90);
        Lid.Kinematic = false;
        (Lid.Velocity, Lid.Spin) = (LidVelocity, 3);
        this.Wait(() =>
        {
            FX.Particle("Cream", Lid.Object.Position, 90);
            Lid.Object.Active = false;
        }, LidLifetime);
    }

    static void Say(SController figure, string line) => Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>()
        .Draw(new(MFormat.Localize(line), null, figure.CurrentLimbsHolder.GetLimb("head")!.GetTransform(), ShoutTime));

    void Splash(AudioSource sound)
    {
        sound.Play();
        FX.Particle("Cream", Object.ToWorld(new(0, TopHeight)), 90);
        Tween.Complete(VisualRoot);
        VisualRoot.Scale = Vector2.One;
        VisualRoot.PunchScale(new(-0.1f, 0.16f), 0.6f, vibrato: 4);
    }

    [Template("Prefabs/LevelObjects/SurpriseCake")]
    static SceneObject Build()
    {
        SceneObject eyes = CakeEyes.Build(new(0, 2.34f), Order + 1);
        var cake = new SurpriseCake
        {
            Eyes = eyes.Get<CakeEyes>()!,
            CakeVisual = LevelParts.CreatePicture("Props/birthday#cake", Order),
            Lid = new() { Mass = 2, Kinematic = true },
            PopSound = LevelParts.CreateSound("Audio/Level#cake-burst"),
            SplatSound = LevelParts.CreateSound("Audio/Level#cake-splat"),
            ThudSound = LevelParts.CreateSound("Audio/Weapons#arrow"),
        };
        cake.VisualRoot = new("whole") { cake.CakeVisual, eyes };
        return new("SurpriseCake")
        {
            cake, cake.PopSound, cake.SplatSound, cake.ThudSound, cake.VisualRoot,
            new SceneObject("tray", layer: "ground") { new CollisionImpulseMod { Modifier = 0.05f }, new Collider(Shape.Box(4.8f, 0.2f, new(0, TrayHeight - 0.1f))) },
            new SceneObject("lid", position: new(0, TopHeight), layer: "splinter") { cake.Lid, new Collider(Shape.Box(2, 0.3f, new(0, 0.15f))), LevelParts.CreatePicture("Props/birthday#lid", Order + 1) },
        };
    }
}
