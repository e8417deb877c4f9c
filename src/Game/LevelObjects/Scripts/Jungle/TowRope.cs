using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Animation;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Ties the player's friend to a vehicle by the hands. Once the rope is tight, the friend runs along whenever their feet touch the ground.</summary>
public class TowRope : Component
{
    const int PointCount = 9,   // number of points along the rope
        BandCount = 3;   // ropes wrapped around the friend's body
    const float BandSpacing = 0.16f, HalfBandWidth = 0.34f;   // metres

    const string RunningClip = "Ragdoll_Run_0", DanglingClip = "stunt_stretch_0";

    public float Length = 3.5f;   // metres from the vehicle to the friend's hands
    public SAlly? Friend;
    public Vehicle? Vehicle;
    public LineVisual Line = new() { InWorldSpace = true, Points = new Vector2[PointCount], Width = 0.1f, Color = Palette.Ink, Order = 50 };
    public AudioSource SnapSound;

    readonly List<TetherJoint> _tethers = [];
    readonly LineVisual[] _bands = [.. Enumerable.Range(0, BandCount).Select(static _ => new LineVisual { InWorldSpace = true, Points = new Vector2[2], Width = 0.09f, Color = Color.Parse("#E9A865"), Order = 61 })];
    SPhysicsLimb[] _hands, _feet;

    SController Figure => Friend!.SController;

    bool IsTight => Vector2.Distance(Vehicle!.MainRb.Object.Position, HandsPosition) > 0.97f * Length;

    Vector2 HandsPosition => (_hands[0].t.Position + _hands[1].t.Position) / 2;

    protected override void OnStarted()
    {
        _hands = [Limb("rarm2"), Limb("larm2")];
        _feet = [Limb("rleg3"), Limb("lleg3")];
        foreach (LineVisual band in _bands)
            Object.Add(band);
        this.Listen<OnInGameRestartEvent>(_ => Reset());
    }

    protected override void OnFixedStep()
    {
        if (_tethers.Count == 0 && IsTight && LevelController.instance.CurrentStage.Value == null)   // before the start, the friend just stands there
            AttachTethers();
        if (_tethers.Count > 0 && Figure.condition == SCondition.alive)
            PlayClip(Array.Exists(_feet, static foot => foot.isGrounded) ? RunningClip : DanglingClip);
    }

    protected override void OnLateFrame()
    {
        Vector2 vehiclePosition = Vehicle!.MainRb.Object.Position, offset = HandsPosition - vehiclePosition;
        float ground = Math.Min(_feet[0].t.Position.Y, _feet[1].t.Position.Y);
        float slack = 2 * MathF.Sqrt(Math.Max(0, Length * Length - offset.LengthSquared()));
        for (int i = 0; i < PointCount; i++)
        {
            float fraction = i / (PointCount - 1f);
            Vector2 point = vehiclePosition + fraction * offset;
            Line.Points[i] = point with { Y = Math.Max(ground, point.Y - fraction * (1 - fraction) * slack) };
        }
        SceneObject belly = Limb("spine1").t;
        for (int i = 0; i < BandCount; i++)
        {
            Vector2 middle = belly.Position + belly.Up * ((i - 1) * BandSpacing), halfBand = belly.Right * HalfBandWidth;
            (_bands[i].Points[0], _bands[i].Points[1]) = (middle - halfBand, middle + halfBand);
        }
    }

    void AttachTethers()
    {
        SnapSound.Play();
        foreach (LineVisual band in _bands)
            band.Enabled = false;
        foreach (SPhysicsLimb hand in _hands)
            _tethers.Add(hand.t.Add(new TetherJoint { OtherBody = Vehicle!.MainRb, Anchor = default, OtherAnchor = default, Length = Length }));
    }

    void Reset()
    {
        Vector2 offset = LevelController.instance.CheckpointStage.Value!.Object.Position - Object.Position;
        foreach (SceneObject item in new[] { Object, Vehicle!.Object, Friend!.Object })
            item.Position += offset;
        _tethers.ForEach(static tether => tether.Destroy());
        _tethers.Clear();
        foreach (LineVisual band in _bands)
            band.Enabled = true;
        Figure.animationController.StopClip();
        Figure.activeAnimation.SetPose(Assets.Get<SO_StickPose>("StickPoses/Standing_0")!.Pose);
        Figure.InitializeWithSettings(Friend!.SControllerSettings);
    }

    void PlayClip(string clip)
    {
        if (Figure.animationController.anim.GetStateName() != clip)
            Figure.PlayStunt(clip, 0.1f);
    }

    SPhysicsLimb Limb(string name) => Figure.physicsController.GetPhysicsLimb(name)!;

    [Template("Prefabs/Scripts/TowRope")]
    static SceneObject Build()
    {
        var rope = new TowRope { SnapSound = LevelParts.CreateSound("Audio/Campaign#plank") };
        return new("TowRope") { rope, rope.Line, rope.SnapSound };
    }
}
