using Mirevale.Core.Bodies;

namespace Mirevale.LevelObjects;

/// <summary>What lies about until something moves it, or until its RigidbodyController lets it go.</summary>
static class LooseTemplates
{
    /// <summary>Two metres wide. It is heaviest in its middle, so that it gets going fast.</summary>
    [Template("Prefabs/LevelObjects/Boulder")]
    static SceneObject Boulder()
    {
        var boulder = new Boulder
        {
            Body = new() { Mass = 300, Inertia = 20, SpinDrag = 0 },
            Rumble = new() { Sound = Assets.Get<Sound>("Audio/Level#rumble"), Loop = true, Spatial = true, Group = "SFX", Volume = 0 },
        };
        SceneObject ball = Loose("Boulder", "Props/boulder", Shape.Circle(1), boulder.Body);
        ball.Add(boulder);
        ball.Add(boulder.Rumble);
        return ball;
    }

    [Template("Prefabs/LevelObjects/Log")]
    static SceneObject Log() => Loose("Log", "Props/log", Shape.Capsule(0.22f, 1.6f), new() { Mass = 8 });

    static SceneObject Loose(string name, string picture, Shape shape, Body body) => new(name)
    {
        new RigidbodyController(), new StartsOver(), body, new Collider(shape), new SpriteVisual { Sprite = Assets.Get<Sprite>(picture), Order = -40 },
    };
}
