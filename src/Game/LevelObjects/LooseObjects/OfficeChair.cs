using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>On castors: as long as he lives, somebody rides to and fro on it. Its origin is the ground.</summary>
public class OfficeChair : Component
{
    /// <summary>In metres: of his hip over the ground.</summary>
    const float SeatHeight = 0.78f;

    /// <summary>In game seconds, to and fro.</summary>
    const float Period = 7;

    public Body Body;
    public SEnemy? Rider;

    /// <summary>How far he rides, in metres.</summary>
    public float Way = -2;

    Vector2 _startPosition;
    float _time;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => this.WaitFrames(SeatRider, 3));

    protected override void OnStarted() => _startPosition = Object.Position;

    protected override void OnFixedStep()
    {
        if (Rider is not { controller.condition: SCondition.alive })
            return;
        _time += Clock.Step;
        Body.MoveTo(_startPosition + new Vector2(Way * (1 - MathF.Cos(MathF.Tau * _time / Period)) / 2, 0));
    }

    void SeatRider()
    {
        SPController body = Rider!.controller.physicsController;
        SceneObject hip = body.GetPhysicsLimb("spine0")!.t;
        Vector2 offset = Object.Position + new Vector2(0, SeatHeight) - hip.Position;
        body.LimbsRbAction(limb => limb.Object.Position += offset);
        hip.Add(new HingeJoint { OtherBody = Body, Anchor = default, OtherAnchor = new(0, SeatHeight) });
        body.SetStabilizationLimbsJoints(angle: 0, spring: 1000, damper: 0.2f, maxForce: null);
        Rider.controller.OnDieEvent += () => body.SetStabilizationLimbsJoints(angle: 0, spring: 0, damper: 0, maxForce: null);
    }

    [Template("Prefabs/LevelObjects/OfficeChair")]
    static SceneObject Build()
    {
        var chair = new OfficeChair { Body = new() { Kinematic = true } };
        return new("OfficeChair") { chair, chair.Body, LevelParts.Picture("Props/tower#chair", -42) };
    }
}
