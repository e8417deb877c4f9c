using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Shakes;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Fair;

/// <summary>
/// A birthday cake in which the player waits for his start. It trembles the more, the longer he holds back, and loses its lid when he bursts out. Whoever falls into it sinks in softly, and whoever
/// comes to lie beside it leaps back into it. Its origin is the ground under its middle.
/// </summary>
public class SurpriseCake : Component
{
    /// <summary>Before figures.</summary>
    const int Order = 120;

    /// <summary>In metres: of its opening, and of the tray on which he stands.</summary>
    const float Top = 3.7f, Tray = 0.74f, HalfWidth = 2;

    /// <summary>The share of his speed that is left to him after a step of physics in it.</summary>
    const float Thickness = 0.86f;

    /// <summary>Of a winner's hip, in metres, and how fast he comes up to there, in times a second.</summary>
    const float WinnersHeight = 3.5f, Rise = 4;

    /// <summary>At full charge, in metres, and in radians a real second.</summary>
    const float Shiver = 0.07f, ShiverSpeed = 45;

    /// <summary>In game seconds: how long he shouts, and until the lid falls to pieces.</summary>
    const float ShoutTime = 0.9f, LidTime = 1.6f;

    /// <summary>Of a thrown knife, in game seconds and degrees.</summary>
    const float KnifeTime = 0.35f, KnifeTurn = 720, KnifeSwing = 14;

    /// <summary>In metres: whoever has come further has stirred.</summary>
    const float Stir = 0.7f;

    /// <summary>In game seconds: so long he lies or stands beside the cake; and in metres, how high above it he leaps.</summary>
    const float Lying = 2.5f, Standing = 4, LeapHeight = 1.6f;

    /// <summary>The charge at which he makes up his mind.</summary>
    const float Resolve = 0.1f;

    /// <summary>From the first burst on he shouts something else, and it looks worse: so many times.</summary>
    const int Bursts = 3;

    static readonly Vector2 LidSpeed = new(-2.2f, 8), Squashed = new(0.06f, -0.08f);

    /// <summary>Where knives stick in it, from the right, and how far their handles hang down, in degrees.</summary>
    static readonly (Vector2 Place, float Angle)[] Cuts = [(new(2.1f, 2.5f), -9), (new(1.6f, 3.35f), 14), (new(2.65f, 1.5f), 5)];

    /// <summary>Leads upwards.</summary>
    public RunStageController? Stage;

    /// <summary>Takes him to the stage. A winner stays on top and cheers.</summary>
    public SceneObject? Entrance;
    public SceneObject Whole;
    public SpriteVisual Look;
    public CakeEyes Eyes;
    public Body Lid;
    public AudioSource Pop, Splat, Thud;

    Vector2 _place;
    double _stirred;
    int _bursts, _cuts;
    bool _isIn;

    /// <summary>The player waits in it.</summary>
    public bool IsOccupied => Stage is { Stick: not null, RunState.Value: RunStageController.RunStageState.None };

    /// <summary>From 0 to 1: how long he has held back.</summary>
    public float Charge => IsOccupied ? Math.Clamp(Stage!.Screen?.RunSpeed ?? 0, 0, 1) : 0;

    /// <summary>Somebody wants a slice, and throws a knife. There is room for three.</summary>
    public void Cut(Vector2 from)
    {
        if (_cuts == Cuts.Length)
            return;
        (Vector2 place, float angle) = Cuts[_cuts++];
        var knife = new SceneObject("knife", at: Object.ToLocal(from)) { LevelParts.Picture("Props/birthday#knife", Order - 1) };
        Whole.Add(knife);
        Eyes.StareAt(knife);
        Tween.Value(knife, angle - KnifeTurn, angle, KnifeTime, turn => knife.LocalAngle = turn).With(Ease.Linear);
        knife.TweenPosition(Object.ToWorld(place), KnifeTime).With(Ease.Linear).Then(() =>
        {
            Thud.Play();
            Eyes.StareAt(knife);
            FX.Particle("Cream", knife.Position, 0);
            knife.PunchAngle(KnifeSwing, KnifeTime * 2);
        });
    }

    protected override void OnStarted() => this.Follow(Stage!.RunState, (_, next) =>
    {
        if (next == RunStageController.RunStageState.IsRunning)
            this.WaitFrames(Burst, 1);   // he begins to run first
    });

    protected override void OnFrame()
    {
        float charge = Charge;
        Whole.LocalPosition = new(charge * Shiver * MathF.Sin((float)Clock.RealNow * ShiverSpeed), 0);
        if (charge > 0)
            Whole.Scale = Vector2.One + charge * Squashed;
        Eyes.Object.Active = IsOccupied;
        Eyes.IsReady = charge > Resolve;
        if (Stage!.Stick is { } figure)
            figure.animationController.animationObjectTransform.Angle = 0;   // the stage leads up, but he stands
        WatchHim();
    }

    /// <summary>Cream is slow, and nobody shoots in it.</summary>
    protected override void OnFixedStep()
    {
        bool hasWon = GameSystem.inst?.Result == GameResult.Win;
        Entrance?.Active = !hasWon;
        if (hasWon && IsOccupied)
        {
            Stage!.ForceExitStage();
            SController.Played!.joy.Cheer();
        }
        bool isIn = SController.Played is { CurrentModel: StickModel.Physics, IsMountedOnVehicle: false } figure && Stage!.CanEnter
            && Box.FromCenter(new(0, (Top + Tray) / 2), new(2 * HalfWidth, Top - Tray)).Contains(Object.ToLocal(figure.GetCurrentRootT().Position));
        if (isIn)
        {
            SPController limbs = SController.Played!.physicsController;
            float missing = WinnersHeight - Object.ToLocal(limbs.GetRootT().Position).Y;
            limbs.LimbsRbAction(limb => limb.Velocity = hasWon ? new(limb.Velocity.X * Thickness, missing * Rise) : limb.Velocity * Thickness);
            SPlayer.instance.weapons.StopShooting();
        }
        SController.Played?.IsHidden = isIn;
        if (isIn && !_isIn)
            Splash(Splat);
        _isIn = isIn;
    }

    /// <summary>Whoever aims, rides or hangs on something has better things to do.</summary>
    void WatchHim()
    {
        if (SController.Played is not { IsFree: true, IsMountedOnVehicle: false, physicsController.isHanging: false } figure || Vector2.Distance(figure.GetCurrentRootT().Position, _place) > Stir)
            (_place, _stirred) = (SController.Played?.GetCurrentRootT().Position ?? default, Clock.Now);
        else if (Clock.Now > _stirred + (figure.RagdollState.Value == StickRagdollState.Walk ? Standing : Lying))
            LeapBack(figure);
    }

    void LeapBack(SController figure)
    {
        _stirred = Clock.Now;
        Vector2 top = Object.ToWorld(new(0, Top));
        figure.moves.Slacken();
        figure.moves.PlayStunt("cheer", 0.2f);
        figure.physicsController.ThrowTo(top, Math.Max(0, top.Y - figure.GetCurrentRootT().Position.Y) + LeapHeight);
        Say(figure, "Line.Encore");
    }

    void Burst()
    {
        SController figure = SController.Played!;
        figure.animationController.PlayStunt("cheer", 0.1f);
        Say(figure, $"Line.Surprise.{_bursts}");
        _bursts = Math.Min(_bursts + 1, Bursts - 1);
        Look.Sprite = Assets.Get<Sprite>($"Props/birthday#cake-{_bursts}");
        Stage!.TipRoot.Active = false;
        Splash(Pop);
        CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Medium);
        if (!Lid.Kinematic)
            return;
        FX.Particle("Confetti", Object.ToWorld(new(0, Top)), 90);
        Lid.Kinematic = false;
        (Lid.Velocity, Lid.Spin) = (LidSpeed, 3);
        this.Wait(() =>
        {
            FX.Particle("Cream", Lid.Object.Position, 90);
            Lid.Object.Active = false;
        }, LidTime);
    }

    static void Say(SController figure, string line) => Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>()
        .Draw(new(MFormat.Localize(line), null, figure.CurrentLimbsHolder.GetLimb("head")!.GetTransform(), ShoutTime));

    void Splash(AudioSource sound)
    {
        sound.Play();
        FX.Particle("Cream", Object.ToWorld(new(0, Top)), 90);
        Tween.Complete(Whole);
        Whole.Scale = Vector2.One;
        Whole.PunchScale(new(-0.1f, 0.16f), 0.6f, vibrato: 4);
    }

    [Template("Prefabs/LevelObjects/SurpriseCake")]
    static SceneObject Build()
    {
        SceneObject eyes = CakeEyes.Build(new(0, 2.34f), Order + 1);
        var cake = new SurpriseCake
        {
            Eyes = eyes.Get<CakeEyes>()!,
            Look = LevelParts.Picture("Props/birthday#cake", Order),
            Lid = new() { Mass = 2, Kinematic = true },
            Pop = LevelParts.Sound("Audio/Level#cake-burst"),
            Splat = LevelParts.Sound("Audio/Level#cake-splat"),
            Thud = LevelParts.Sound("Audio/Weapons#arrow"),
        };
        cake.Whole = new("whole") { cake.Look, eyes };
        return new("SurpriseCake")
        {
            cake, cake.Pop, cake.Splat, cake.Thud, cake.Whole,
            new SceneObject("tray", layer: "ground") { new CollisionImpulseMod { Modifier = 0.05f }, new Collider(Shape.Box(4.8f, 0.2f, new(0, Tray - 0.1f))) },
            new SceneObject("lid", at: new(0, Top), layer: "splinter") { cake.Lid, new Collider(Shape.Box(2, 0.3f, new(0, 0.15f))), LevelParts.Picture("Props/birthday#lid", Order + 1) },
        };
    }
}
