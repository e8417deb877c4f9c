using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>What a plane leaves behind in a jungle.</summary>
static class CrashTemplates
{
    /// <summary>How steeply the wing lies, in degrees.</summary>
    const float Tilt = 6;

    /// <summary>A seesaw whose right end is the heavier one. Its origin is its middle.</summary>
    [Template("Prefabs/LevelObjects/PlaneWing")]
    static SceneObject Wing() => new("PlaneWing", turn: -Tilt, layer: "ground")
    {
        new Body { Mass = 12 }, new HingeJoint { Anchor = new(-0.4f, 0), ReferenceAngle = 0, Limits = new(-Tilt, Tilt) }, new RestartableBody(),
        new Collider(Shape.Box(9, 0.3f)) { Surface = new(1) }, Picture("Props/crash#wing", -39),
    };

    /// <summary>One can walk on it. Its origin is the middle of its upper edge.</summary>
    [Template("Prefabs/LevelObjects/Bough")]
    static SceneObject Bough() => new("Bough", layer: "ground") { new Collider(Shape.Box(7, 0.4f, new(0, -0.2f))), Picture("Props/crash#bough", -62) };
}
