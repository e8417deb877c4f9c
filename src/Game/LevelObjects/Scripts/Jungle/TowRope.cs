using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Animation;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Holds a friend of the player by both hands, below a vehicle. He stands tied up until it is drawn tight; from then on his feet run whenever they touch anything. Its origin is on the ground.</summary>
public class TowRope : Component
{
    /// <summary>Of the line, and how many bands hold him, so far apart and so wide, in metres.</summary>
    const int Points = 9, Bands = 3;
    const float BandDistance = 0.16f, BandWidth = 0.34f;

    const string Running = "Ragdoll_Run_0", Dangling = "stunt_stretch_0";

    /// <summary>From the vehicle to his hands, in metres.</summary>
    public float Length = 3.5f;
    public SAlly? Friend;
    public Vehicle? Vehicle;
    public LineVisual Line = new() { InWorld = true, Points = new Vector2[Points], Width = 0.1f, Color = Paint.Ink, Order = 50 };
    public AudioSource Snap;

    readonly List<TetherJoint> _ties = [];
    readonly LineVisual[] _bands = [.. Enumerable.Range(0, Bands).Select(static _ => new LineVisual { InWorld = true, Points = new Vector2[2], Width = 0.09f, Color = Color.Parse("#E9A865"), Order = 61 })];
    SPhysicsLimb[] _hands, _feet;

    SController Figure => Friend!.SController;

    bool IsTight => Vector2.Distance(Vehicle!.MainRb.Object.Position, Hands) > 0.97f * Length;

    Vector2 Hands => (_hands[0].t.Position + _hands[1].t.Position) / 2;

    protected override void OnStarted()
    {
        _hands = [Limb("rarm2"), Limb("larm2")];
        _feet = [Limb("rleg3"), Limb("lleg3")];
        foreach (LineVisual band in _bands)
            Object.Add(band);
        this.Listen<OnInGameRestartEvent>(_ => BeginAnew());
    }

    protected override void OnFixedStep()
    {
        if (_ties.Count == 0 && IsTight && LevelController.instance.CurrentStage.Value == null)   // before the start he only stands there
            Tie();
        if (_ties.Count > 0 && Figure.condition == SCondition.alive)
            Move(Array.Exists(_feet, static foot => foot.isGrounded) ? Running : Dangling);
    }

    protected override void OnLateFrame()
    {
        Vector2 top = Vehicle!.MainRb.Object.Position, way = Hands - top;
        float ground = Math.Min(_feet[0].t.Position.Y, _feet[1].t.Position.Y);
        float slack = 2 * MathF.Sqrt(Math.Max(0, Length * Length - way.LengthSquared()));
        for (int i = 0; i < Points; i++)
        {
            float share = i / (Points - 1f);
            Vector2 point = top + share * way;
            Line.Points[i] = point with { Y = Math.Max(ground, point.Y - share * (1 - share) * slack) };
        }
        SceneObject belly = Limb("spine1").t;
        for (int i = 0; i < Bands; i++)
        {
            Vector2 middle = belly.Position + belly.Up * ((i - 1) * BandDistance), half = belly.Right * BandWidth;
            (_bands[i].Points[0], _bands[i].Points[1]) = (middle - half, middle + half);
        }
    }

    void Tie()
    {
        Snap.Play();
        foreach (LineVisual band in _bands)
            band.Enabled = false;
        foreach (SPhysicsLimb hand in _hands)
            _ties.Add(hand.t.Add(new TetherJoint { OtherBody = Vehicle!.MainRb, Anchor = default, OtherAnchor = default, Length = Length }));
    }

    void BeginAnew()
    {
        Vector2 way = LevelController.instance.CheckpointStage.Value!.Object.Position - Object.Position;
        foreach (SceneObject each in new[] { Object, Vehicle!.Object, Friend!.Object })
            each.Position += way;
        _ties.ForEach(static tie => tie.Destroy());
        _ties.Clear();
        foreach (LineVisual band in _bands)
            band.Enabled = true;
        Figure.animationController.EndClip();
        Figure.activeAnimation.SetPose(Assets.Get<SO_StickPose>("StickPoses/Standing_0")!.Pose);
        Figure.InitializeWithSettings(Friend!.SControllerSettings);
    }

    void Move(string clip)
    {
        if (Figure.animationController.anim.State() != clip)
            Figure.PlayStunt(clip, 0.1f);
    }

    SPhysicsLimb Limb(string name) => Figure.physicsController.GetPhysicsLimb(name)!;

    [Template("Prefabs/Scripts/TowRope")]
    static SceneObject Build()
    {
        var rope = new TowRope { Snap = LevelParts.Sound("Audio/Campaign#plank") };
        return new("TowRope") { rope, rope.Line, rope.Snap };
    }
}
