using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Creates objects that move when something hits them, or when their <see cref="RigidbodyController"/> releases them.</summary>
static class LooseObjectTemplates
{
    const int Order = -40;

    /// <summary>Creates a boulder, two metres wide. Its low inertia lets it pick up speed quickly.</summary>
    [Template("Prefabs/LevelObjects/Boulder")]
    static SceneObject BuildBoulder()
    {
        var boulder = new Boulder
        {
            Body = new() { Mass = 300, Inertia = 20, SpinDrag = 0 },
            RumbleSound = new() { Source = LevelParts.CreateSound("Audio/Level#rumble"), TopSpeed = 9, PitchRange = new(0.8f, 1.1f) },
            ClosedEyes = LevelParts.CreatePicture("Props/boulder-asleep", Order + 1),
        };
        SceneObject ball = BuildLooseObject("Boulder", "Props/boulder", Shape.Circle(1), boulder.Body);
        ball.Add(boulder);
        ball.Add(new SceneObject("lids") { boulder.ClosedEyes });
        ball.Add(new ImpactEffect
        {
            MinImpactForce = 900, MaxImpactForce = 4500, Cooldown = 0.3f,
            CameraShakeArgs = LevelParts.GetCameraShake("Light"), MaxCameraShakeStrength = 0.4f, AudioInfo = LevelParts.GetEffectSound("HitEarth"),
        });
        ball.Add(new AdditionalPhysicsParams { Density = 2500 });
        ball.Add(boulder.RumbleSound);
        ball.Add(boulder.RumbleSound.Source);
        return ball;
    }

    /// <summary>Creates a boulder with a <see cref="StoneFace"/>.</summary>
    [Template("Prefabs/LevelObjects/StoneHead")]
    static SceneObject BuildStoneHead()
    {
        SceneObject ball = BuildBoulder();
        var face = new StoneFace { Body = ball.Get<Body>()!, HurtFace = LevelParts.CreatePicture("Props/crane#hurt", Order + 1), AfraidFace = LevelParts.CreatePicture("Props/crane#afraid", Order + 1) };
        ball.Add(face);
        ball.Add(new SceneObject("hurt") { face.HurtFace });
        ball.Add(new SceneObject("afraid") { face.AfraidFace });
        return ball;
    }

    [Template("Prefabs/LevelObjects/Log")]
    static SceneObject BuildLog() => BuildLooseObject("Log", "Props/log", Shape.Capsule(0.22f, 1.6f), new() { Mass = 8 });

    /// <summary>Creates a gun that is only scenery. Figures can't pick it up.</summary>
    [Template("Prefabs/LevelObjects/Gun")]
    static SceneObject BuildGun() => BuildLooseObject("Gun", "Weapons/weapons#Gun_0", Shape.Box(0.5f, 0.2f), new() { Mass = 1 });

    /// <summary>Creates a raft that hangs in mid-air until its body is released, then falls along with its children. The origin is the middle of the deck.</summary>
    [Template("Prefabs/LevelObjects/Raft")]
    static SceneObject BuildRaft() => new("Raft")
    {
        LevelParts.CreatePicture("Props/raft#raft", -56),
        new Body { Kinematic = true, Mass = 60 },
        new RigidbodyController(),
        new RestartableBody(),
        new Collider(Shape.Box(7, 0.36f, new(0, -0.18f))),
        new Collider(Shape.Box(6.6f, 0.2f, new(0, -0.46f))) { Surface = LevelParts.IcySurface },
        new Collider(Shape.Box(0.36f, 0.62f, new(3.32f, 0.31f))),
    };

    static SceneObject BuildLooseObject(string name, string picture, Shape shape, Body body) => new(name)
    {
        new RigidbodyController(), new RestartableBody(), body, new Collider(shape), new SpriteVisual { Sprite = Assets.Get<Sprite>(picture), Order = Order },
    };
}
