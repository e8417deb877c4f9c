using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>A heap of soot that breaks falls but blackens figures.</summary>
public class SootHeap : Component, IContactListener
{
    const float MinFallSpeed = 3;   // m/s
    const float CloudInterval = 0.15f;   // minimum seconds between clouds of soot

    double _lastCloudTime = double.NegativeInfinity;

    public void ContactBegan(Contact contact)
    {
        contact.OtherBody?.Get<SPhysicsLimb>()?.AddBurnDamagePercent(0.5f);
        if (contact.Velocity.Length() < MinFallSpeed || Clock.Now < _lastCloudTime + CloudInterval)
            return;
        _lastCloudTime = Clock.Now;
        FX.Particle("Soot", contact.Points[0].Position, 0);
    }

    [Template("Prefabs/LevelObjects/SootHeap")]
    static SceneObject Build() => new("SootHeap", layer: "ground")
    {
        new SootHeap(), new CollisionImpulseMod { Modifier = 0.1f }, new Collider(Shape.Box(8, 0.4f, new(0, 0.2f))), LevelParts.CreatePicture("Props/chimney#heap", -50),
    };
}
