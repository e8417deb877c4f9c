using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Creates objects for the plane crash site.</summary>
static class CrashSiteTemplates
{
    const float Tilt = 6;   // degrees

    /// <summary>Creates a plane wing that works as a seesaw, with the right end heavier. The origin is the centre.</summary>
    [Template("Prefabs/LevelObjects/PlaneWing")]
    static SceneObject BuildWing() => new("PlaneWing", angle: -Tilt, layer: "ground")
    {
        new Body { Mass = 12 }, new HingeJoint { Anchor = new(-0.4f, 0), ReferenceAngle = 0, Limits = new(-Tilt, Tilt) }, new RestartableBody(),
        new Collider(Shape.Box(9, 0.3f)) { Surface = new(1) }, CreatePicture("Props/crash#wing", -39),
    };

    /// <summary>Creates a bough figures can walk on. The origin is the middle of its top edge.</summary>
    [Template("Prefabs/LevelObjects/Bough")]
    static SceneObject BuildBough() => new("Bough", layer: "ground") { new Collider(Shape.Box(7, 0.4f, new(0, -0.2f))), CreatePicture("Props/crash#bough", -62) };
}
