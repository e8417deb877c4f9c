using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Fair;

/// <summary>A birthday cake in which the player waits for his start. It trembles the more, the longer he holds back, and loses its lid when he bursts out. Whoever falls into it sinks in softly. Its origin is the ground under its middle.</summary>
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

    /// <summary>In game seconds.</summary>
    const float BlinkEvery = 2.3f, BlinkTime = 0.12f, LookTime = 1.1f, ShoutTime = 0.9f, LidTime = 1.6f;

    /// <summary>The charge at which he makes up his mind.</summary>
    const float Resolve = 0.1f;

    static readonly Vector2 LidSpeed = new(-2.2f, 8), Squashed = new(0.06f, -0.08f);

    /// <summary>Leads upwards.</summary>
    public RunStageController? Stage;

    /// <summary>Takes him to the stage. A winner stays on top and cheers.</summary>
    public SceneObject? Entrance;
    public SceneObject Whole, Eyes, Pupils;
    public Body Lid;
    public AudioSource Sound;

    bool _isIn;

    bool Hides => Stage is { Stick: not null, RunState.Value: RunStageController.RunStageState.None };

    protected override void OnStarted() => this.Follow(Stage!.RunState, (_, next) =>
    {
        if (next == RunStageController.RunStageState.IsRunning)
            this.WaitFrames(Burst, 1);   // he begins to run first
    });

    protected override void OnFrame()
    {
        float charge = Hides ? Math.Clamp(Stage!.Screen?.RunSpeed ?? 0, 0, 1) : 0;
        Whole.LocalPosition = new(charge * Shiver * MathF.Sin((float)Clock.RealNow * ShiverSpeed), 0);
        if (charge > 0)
            Whole.Scale = Vector2.One + charge * Squashed;
        Eyes.Active = Hides;
        Look(isReady: charge > Resolve);
        if (Stage!.Stick is { } figure)
            figure.animationController.animationObjectTransform.Angle = 0;   // the stage leads up, but he stands
    }

    /// <summary>From side to side, or up with narrow eyes.</summary>
    void Look(bool isReady)
    {
        Eyes.Scale = new(1, isReady ? 0.55f : Clock.Now % BlinkEvery < BlinkTime ? 0.1f : 1);
        Pupils.LocalPosition = isReady ? new(0, 0.04f) : new(Clock.Now % (2 * LookTime) < LookTime ? 0.07f : -0.07f, 0);
    }

    /// <summary>Cream is slow, and nobody shoots in it.</summary>
    protected override void OnFixedStep()
    {
        bool hasWon = GameSystem.inst?.Result == GameResult.Win;
        Entrance?.Active = !hasWon;
        if (hasWon && Hides)
        {
            Stage!.ForceExitStage();
            SController.Played!.joy.Cheer();
        }
        bool isIn = SController.Played is { CurrentModel: StickModel.Physics, IsMountedOnVehicle: false } figure && Stage!.CanEnter
            && Box.At(new(0, (Top + Tray) / 2), new(2 * HalfWidth, Top - Tray)).Contains(Object.ToLocal(figure.GetCurrentRootT().Position));
        if (isIn)
        {
            SPController limbs = SController.Played!.physicsController;
            float missing = WinnersHeight - Object.ToLocal(limbs.GetRootT().Position).Y;
            limbs.LimbsRbAction(limb => limb.Velocity = hasWon ? new(limb.Velocity.X * Thickness, missing * Rise) : limb.Velocity * Thickness);
            SPlayer.instance.weapons.StopShooting();
        }
        if (isIn && !_isIn)
            Splash();
        _isIn = isIn;
    }

    void Burst()
    {
        SController figure = SController.Played!;
        figure.animationController.PlayStunt("cheer", 0.1f);
        Assets.Get<Template>("Prefabs/Stick/SpeechBubble")!.Create<StickDialogueDrawer>().Draw(new(MFormat.Localize("Line.Surprise"), null, figure.animationController.GetLimb("head")!.GetTransform(), ShoutTime));
        Stage!.TipRoot.Active = false;
        Splash();
        if (!Lid.Kinematic)
            return;
        Lid.Kinematic = false;
        (Lid.Velocity, Lid.Spin) = (LidSpeed, 3);
        this.Wait(() =>
        {
            FX.Particle("Cream", Lid.Object.Position, 90);
            Lid.Object.Active = false;
        }, LidTime);
    }

    void Splash()
    {
        Sound.Play();
        FX.Particle("Cream", Object.ToWorld(new(0, Top)), 90);
        Tween.Complete(Whole);
        Whole.Scale = Vector2.One;
        Whole.PunchScale(new(-0.1f, 0.16f), 0.6f, vibrato: 4);
    }

    [Template("Prefabs/LevelObjects/SurpriseCake")]
    static SceneObject Build()
    {
        var cake = new SurpriseCake
        {
            Pupils = new("pupils") { LevelParts.Picture("Props/birthday#pupils", Order + 2) },
            Lid = new() { Mass = 2, Kinematic = true },
            Sound = LevelParts.Sound("Audio/Level#pinata"),
        };
        cake.Eyes = new("eyes", at: new(0, 2.34f)) { LevelParts.Picture("Props/birthday#eyes", Order + 1), cake.Pupils };
        cake.Whole = new("whole") { LevelParts.Picture("Props/birthday#cake", Order), cake.Eyes };
        return new("SurpriseCake")
        {
            cake, cake.Sound, cake.Whole,
            new SceneObject("tray", layer: "ground") { new CollisionImpulseMod { Modifier = 0.05f }, new Collider(Shape.Box(4.8f, 0.2f, new(0, Tray - 0.1f))) },
            new SceneObject("lid", at: new(0, Top), layer: "splinter") { cake.Lid, new Collider(Shape.Box(2, 0.3f, new(0, 0.15f))), LevelParts.Picture("Props/birthday#lid", Order + 1) },
        };
    }
}
