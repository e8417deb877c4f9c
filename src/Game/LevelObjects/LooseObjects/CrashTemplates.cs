using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Creates a wing of the crashed plane, and a bough to walk on.</summary>
static class CrashTemplates
{
    const float Tilt = 6;   // degrees

    /// <summary>Creates a wing that works as a seesaw. The right end is heavier. The origin is the wing's centre.</summary>
    [Template("Prefabs/LevelObjects/PlaneWing")]
    static SceneObject Wing() => new("PlaneWing", turn: -Tilt, layer: "ground")
    {
        new Body { Mass = 12 }, new HingeJoint { Anchor = new(-0.4f, 0), ReferenceAngle = 0, Limits = new(-Tilt, Tilt) }, new RestartableBody(),
        new Collider(Shape.Box(9, 0.3f)) { Surface = new(1) }, Picture("Props/crash#wing", -39),
    };

    /// <summary>Creates a bough figures can walk on. Its origin is the middle of its top edge.</summary>
    [Template("Prefabs/LevelObjects/Bough")]
    static SceneObject Bough() => new("Bough", layer: "ground") { new Collider(Shape.Box(7, 0.4f, new(0, -0.2f))), Picture("Props/crash#bough", -62) };
}
