using Mirevale.Gameplay;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

static class ToyTemplates
{
    [Template("Prefabs/LevelObjects/Basketball")]
    static SceneObject BuildBasketball()
    {
        SceneObject ball = BuildPiece("Basketball", default, "toys#ball", new() { Mass = 0.6f }, "Ball", new Collider(Shape.Circle(0.26f)) { Surface = new(0.6f, Bounce: 0.8f, BounceMix: CombineMode.Maximum) });
        ball.Add(new Obstacle());
        return ball;
    }

    /// <summary>Creates a wall of loose bricks.</summary>
    [Template("Prefabs/LevelObjects/Bricks")]
    static SceneObject BuildBricks()
    {
        const int rows = 4, columns = 3;
        const float width = 0.5f, height = 0.26f, rowOffset = 0.06f;
        return BuildGroup("Bricks", [.. from row in Enumerable.Range(0, rows) from i in Enumerable.Range(0, columns)
            select BuildPiece("brick", new((i - 1) * width + (row % 2 == 0 ? rowOffset : -rowOffset), (row + 0.5f) * height), "toys#brick", new() { Mass = 1 }, "Brick", new Collider(Shape.Box(width, height)))]);
    }

    /// <summary>Creates a roly-poly doll that says its name. Its centre of mass is slightly to one side, so it can't balance on its head.</summary>
    [Template("Prefabs/LevelObjects/Zidedaza")]
    static SceneObject BuildZidedaza()
    {
        const float baseRadius = 0.36f;
        var body = new Body { Mass = 10, Center = new(0.01f, 0.1f), Inertia = 0.8f, SpinDrag = 3 };
        SceneObject doll = BuildPiece("Zidedaza", default, "toys#doll", body, "Ball",
            new(Shape.Circle(baseRadius, new(0, baseRadius))), new(Shape.Circle(0.26f, new(0, 0.8f))), new(Shape.Circle(0.12f, new(0, 1.08f))));
        doll.Add(new Obstacle());
        doll.Add(new Zidedaza { Body = body, VoiceSound = LevelParts.GetEffectSound("Zidedaza") });
        return doll;
    }
}
