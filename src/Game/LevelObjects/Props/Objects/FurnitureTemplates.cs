using Mirevale.LevelObjects.Fire;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

static class FurnitureTemplates
{
    /// <summary>Creates a chair with legs that can break off.</summary>
    [Template("Prefabs/LevelObjects/Chair")]
    static SceneObject BuildChair()
    {
        SceneObject seat = BuildPiece("seat", default, "furniture#chair", new() { Mass = 2 }, "HitWood", new(Shape.Box(0.76f, 0.2f, new(0, 0.53f))), new(Shape.Box(0.19f, 0.72f, new(-0.285f, 0.99f))));
        FireTemplates.MakeFlammable(seat, 0.6f, 0.5f, new(0, 0.7f));
        return BuildGroup("Chair", seat, BuildLeg(-0.28f, seat), BuildLeg(0.28f, seat));
    }

    static SceneObject BuildLeg(float x, SceneObject seat)
    {
        const float height = 0.43f;
        SceneObject leg = BuildPiece("leg", new(x, height / 2), "furniture#leg", new() { Mass = 0.5f }, "HitWood", new Collider(Shape.Box(0.16f, height)));
        Fasten(leg, seat, anchor: new(0, height / 2), breakForce: 150, "Crack");
        return leg;
    }

    /// <summary>Creates a dresser with drawers that fly out on impact.</summary>
    [Template("Prefabs/LevelObjects/Dresser")]
    static SceneObject BuildDresser()
    {
        SceneObject frame = BuildPiece("frame", default, "furniture#dresser", new() { Mass = 9 }, "HitWood", new Collider(Shape.Box(1.4f, 1.2f, new(0, 0.6f))));
        FireTemplates.MakeFlammable(frame, 1.2f, 0.6f, new(0, 0.6f));
        return BuildGroup("Dresser", frame, BuildDrawer(0.29f, frame, launchSpeed: 2), BuildDrawer(0.545f, frame, launchSpeed: 3.5f), BuildDrawer(0.8f, frame, launchSpeed: 5));
    }

    /// <summary>Creates a drawer that doesn't collide with the frame, because it comes out towards the camera.</summary>
    static SceneObject BuildDrawer(float height, SceneObject frame, float launchSpeed)
    {
        var front = new Collider(Shape.Box(1.06f, 0.26f));
        front.Ignore(frame.Get<Collider>()!);
        SceneObject drawer = BuildPiece("drawer", new(0, height), "furniture#drawer", new() { Mass = 2 }, "HitWood", front);
        Fasten(drawer, frame, anchor: default, breakForce: 150, "Crack", launchSpeed);
        return drawer;
    }

    /// <summary>Creates a table set for four.</summary>
    [Template("Prefabs/LevelObjects/Table")]
    static SceneObject BuildTable()
    {
        Collider[] legs = [new(Shape.Box(0.16f, 0.7f, new(-0.8f, 0.35f))), new(Shape.Box(0.16f, 0.7f, new(0.8f, 0.35f)))];
        SceneObject table = BuildPiece("table", default, "furniture#table", new() { Mass = 8 }, "HitWood", [new(Shape.Box(2, 0.3f, new(0, 0.85f))), .. legs]);
        table.Add(new TableLegs { Legs = legs });
        FireTemplates.MakeFlammable(table, 1.8f, 0.4f, new(0, 0.9f));
        return BuildGroup("Table", table, BuildCup(-0.75f), BuildCup(-0.25f), BuildCup(0.25f), BuildCup(0.75f));
    }

    static SceneObject BuildCup(float x) => BuildPiece("cup", new(x, 1), "furniture#cup", new() { Mass = 0.2f }, "Cup", new Collider(Shape.Box(0.3f, 0.24f, new(0.04f, 0.12f))));
}
