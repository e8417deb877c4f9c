using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>An office chair that rolls back and forth while its rider is alive. The origin is on the ground.</summary>
public class OfficeChair : Component
{
    const float SeatHeight = 0.78f;   // metres from the ground to the rider's hip
    const float Period = 7;   // seconds per round trip

    public Body Body;
    public SEnemy? Rider;
    public float RideDistance = -2;   // metres; negative is to the left

    Vector2 _startPosition;
    float _time;

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => this.WaitFrames(SeatRider, 3));

    protected override void OnStarted() => _startPosition = Object.Position;

    protected override void OnFixedStep()
    {
        if (Rider is not { controller.condition: SCondition.alive })
            return;
        _time += Clock.Step;
        Body.MoveTo(_startPosition + new Vector2(RideDistance * (1 - MathF.Cos(MathF.Tau * _time / Period)) / 2, 0));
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
        return new("OfficeChair") { chair, chair.Body, LevelParts.CreatePicture("Props/tower#chair", -42) };
    }
}
