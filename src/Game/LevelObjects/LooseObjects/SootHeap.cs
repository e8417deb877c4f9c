using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Soft, but nobody comes out of it clean.</summary>
public class SootHeap : Component, IContactListener
{
    /// <summary>In metres a second.</summary>
    const float MinFallSpeed = 3;

    /// <summary>From cloud to cloud, in game seconds.</summary>
    const float CloudInterval = 0.15f;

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
        new SootHeap(), new CollisionImpulseMod { Modifier = 0.1f }, new Collider(Shape.Box(8, 0.4f, new(0, 0.2f))), LevelParts.Picture("Props/chimney#heap", -50),
    };
}
