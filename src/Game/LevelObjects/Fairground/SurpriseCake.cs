using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>
/// A birthday cake in which the player waits for his start. It trembles the more, the longer he holds back, and loses its lid when he bursts out. Whoever falls into it sinks in softly, and whoever
/// comes to lie beside it leaps back into it. Its origin is the ground under its middle.
/// </summary>
public class SurpriseCake : Component
{
    /// <summary>Before figures.</summary>
    const int Order = 120;

    /// <summary>In metres: of its opening, and of the tray on which he stands.</summary>
    const float TopHeight = 3.7f, TrayHeight = 0.74f, HalfWidth = 2;

    /// <summary>The share of his speed that is left to him after a step of physics in it.</summary>
    const float KeptSpeedFraction = 0.86f;

    /// <summary>Of a winner's hip, in metres, and how fast he comes up to there, in times a second.</summary>
    const float WinnerHeight = 3.5f, RiseRate = 4;

    /// <summary>At full charge, in metres, and in radians a real second.</summary>
    const float MaxShake = 0.07f, ShakeSpeed = 45;

    /// <summary>In game seconds: how long he shouts, and until the lid falls to pieces.</summary>
    const float ShoutTime = 0.9f, LidLifetime = 1.6f;

    /// <summary>Of a thrown knife, in game seconds and degrees.</summary>
    const float KnifeFlightTime = 0.35f, KnifeSpinAngle = 720, KnifeWobbleAngle = 14;

    /// <summary>In metres: whoever has come further has stirred.</summary>
    const float MoveThreshold = 0.7f;

    /// <summary>In game seconds: so long he lies or stands beside the cake; and in metres, how high above it he leaps.</summary>
    const float MaxLyingTime = 2.5f, MaxStandingTime = 4, LeapHeight = 1.6f;

    /// <summary>The charge at which he makes up his mind.</summary>
    const float ReadyCharge = 0.1f;

    /// <summary>From the first burst on he shouts something else, and it looks worse: so many times.</summary>
    const int VariantCount = 3;

    static readonly Vector2 LidSpeed = new(-2.2f, 8), SquashScale = new(0.06f, -0.08f);

    /// <summary>Where knives stick in it, from the right, and how far their handles hang down, in degrees.</summary>
    static readonly (Vector2 Place, float Angle)[] KnifeSlots = [(new(2.1f, 2.5f), -9), (new(1.6f, 3.35f), 14), (new(2.65f, 1.5f), 5)];

    /// <summary>Leads upwards.</summary>
    public RunStageController? Stage;

    /// <summary>Takes him to the stage. A winner stays on top and cheers.</summary>
    public SceneObject? Entrance;
    public SceneObject VisualRoot;
    public SpriteVisual CakeVisual;
    public CakeEyes Eyes;
    public Body Lid;
    public AudioSource PopSound, SplatSound, ThudSound;

    Vector2 _lastPosition;
    double _lastMoveTime;
    int _burstCount, _knifeCount;
    bool _isPlayerInside;

    /// <summary>The player waits in it.</summary>
    public bool IsOccupied => Stage is { Stick: not null, RunState.Value: RunStageController.RunStageState.None };

    /// <summary>From 0 to 1: how long he has held back.</summary>
    public float Charge => IsOccupied ? Math.Clamp(Stage!.Screen?.RunSpeed ?? 0, 0, 1) : 0;

    /// <summary>Somebody wants a slice, and throws a knife. There is room for three.</summary>
    public void ThrowKnife(Vector2 from)
    {
        if (_knifeCount == KnifeSlots.Length)
            return;
        (Vector2 position, float angle) = KnifeSlots[_knifeCount++];
        var knife = new SceneObject("knife", at: Object.ToLocal(from)) { LevelParts.Picture("Props/birthday#knife", Order - 1) };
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
            this.WaitFrames(Burst, 1);   // he begins to run first
    });

    protected override void OnFrame()
    {
        float charge = Charge;
        VisualRoot.LocalPosition = new(charge * MaxShake * MathF.Sin((float)Clock.RealNow * ShakeSpeed), 0);
        if (charge > 0)
            VisualRoot.Scale = Vector2.One + charge * SquashScale;
        Eyes.Object.Active = IsOccupied;
        Eyes.IsReady = charge > ReadyCharge;
        if (Stage!.Stick is { } figure)
            figure.animationController.animationObjectTransform.Angle = 0;   // the stage leads up, but he stands
        ReturnIdlePlayer();
    }

    /// <summary>Cream is slow, and nobody shoots in it.</summary>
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

    /// <summary>Whoever aims, rides or hangs on something has better things to do.</summary>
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
        (Lid.Velocity, Lid.Spin) = (LidSpeed, 3);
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
            CakeVisual = LevelParts.Picture("Props/birthday#cake", Order),
            Lid = new() { Mass = 2, Kinematic = true },
            PopSound = LevelParts.Sound("Audio/Level#cake-burst"),
            SplatSound = LevelParts.Sound("Audio/Level#cake-splat"),
            ThudSound = LevelParts.Sound("Audio/Weapons#arrow"),
        };
        cake.VisualRoot = new("whole") { cake.CakeVisual, eyes };
        return new("SurpriseCake")
        {
            cake, cake.PopSound, cake.SplatSound, cake.ThudSound, cake.VisualRoot,
            new SceneObject("tray", layer: "ground") { new CollisionImpulseMod { Modifier = 0.05f }, new Collider(Shape.Box(4.8f, 0.2f, new(0, TrayHeight - 0.1f))) },
            new SceneObject("lid", at: new(0, TopHeight), layer: "splinter") { cake.Lid, new Collider(Shape.Box(2, 0.3f, new(0, 0.15f))), LevelParts.Picture("Props/birthday#lid", Order + 1) },
        };
    }
}
