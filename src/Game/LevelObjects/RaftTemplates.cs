using Mirevale.Core.Bodies;

namespace Mirevale.LevelObjects;

/// <summary>Hangs in the air, balloons or not, until its body is freed.</summary>
static class RaftTemplates
{
    static readonly Surface Runners = new() { Friction = 0.02f, FrictionMix = Mix.Minimum };

    /// <summary>Its origin is the middle of the floor. What shall fall with it is placed below it.</summary>
    [Template("Prefabs/LevelObjects/Raft")]
    static SceneObject Raft() => new("Raft")
    {
        Picture("raft", -56),
        new Body { Kinematic = true, Mass = 60 },
        new RigidbodyController(),
        new Collider(Shape.Box(7, 0.36f, new(0, -0.18f))),
        new Collider(Shape.Box(6.6f, 0.2f, new(0, -0.46f))) { Surface = Runners },
        new Collider(Shape.Box(0.36f, 0.62f, new(3.32f, 0.31f))),
    };

    [Template("Prefabs/LevelObjects/Balloon")]
    static SceneObject Balloon() => new("Balloon") { Picture("balloon", -70) };

    static SpriteVisual Picture(string name, int order) => new() { Sprite = Assets.Get<Sprite>("Props/raft#" + name), Order = order };
}
