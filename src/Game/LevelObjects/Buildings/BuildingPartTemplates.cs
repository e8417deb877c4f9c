using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Creates parts for buildings. The pattern of steel parts repeats when they are scaled. Unless noted otherwise, the origin is the centre.</summary>
static class BuildingPartTemplates
{
    const int Order = -56;

    static readonly Color Steel = Color.Parse("#929CCB"), Blue = Color.Parse("#6FA2F5");

    [Template("Prefabs/LevelObjects/Beam")]
    static SceneObject BuildBeam()
    {
        var size = new Vector2(6, 0.5f);
        var beam = new Beam { SpriteRend = CreateFramedPicture("beam", size, Steel), MiddleWidth = size.X, TopCollider = new(Shape.Box(1, 1)), BottomCollider = new(Shape.Box(1, 1)), MiddleCollider = new(Shape.Box(1, 1)) };
        return new("Beam", layer: "ground") { beam, beam.SpriteRend, beam.TopCollider, beam.BottomCollider, beam.MiddleCollider, CreateImpactSound("HitMetal") };
    }

    /// <summary>Creates a metal grating figures can run on or hang from.</summary>
    [Template("Prefabs/LevelObjects/Grid")]
    static SceneObject BuildGrid()
    {
        SceneObject grid = BuildSteelPart("Grid", "grid", new(4, 0.3f), Color.White);
        grid.Add(new SceneObject("grip", layer: "grabable") { new Collider(Shape.Box(4, 0.3f)) { IsTrigger = true } });
        return grid;
    }

    [Template("Prefabs/LevelObjects/Truss")]
    static SceneObject BuildTruss() => BuildSteelPart("Truss", "truss", new(6, 1), Steel);

    /// <summary>Creates the door end of a shipping container.</summary>
    [Template("Prefabs/LevelObjects/ContainerFront")]
    static SceneObject BuildContainerFront() => BuildSteelPart("ContainerFront", "container-front", new(2.6f, 2.6f), Blue);

    [Template("Prefabs/LevelObjects/ContainerSide")]
    static SceneObject BuildContainerSide() => BuildSteelPart("ContainerSide", "container-side", new(6, 2.6f), Blue);

    /// <summary>Creates a swing door hinged at the top, for a ceiling height of 2.6 m. The origin is on the ground below the hinge.</summary>
    [Template("Prefabs/LevelObjects/Door")]
    static SceneObject BuildDoor()
    {
        const float thickness = 0.3f, height = 2.44f, gap = 0.1f, hingeHeight = (height - thickness) / 2;
        return new("Door")
        {
            new SceneObject("leaf", position: new(0, gap + height / 2))
            {
                new Body { Mass = 8, SpinDrag = 1 }, new HingeJoint { Anchor = new(0, hingeHeight) }, new RestartableBody(),
                new Collider(Shape.Capsule(thickness / 2, height)), CreatePicture("Blocks/parts#door", Order), CreateImpactSound("HitWood"),
            },
        };
    }

    [Template("Prefabs/LevelObjects/Text")]
    static SceneObject BuildText() => new("Text") { new TextVisual { Text = "Text", FontSize = 100, Bold = true, Align = TextAlign.Center, Color = Palette.Cream, OutlineColor = Palette.Ink, Order = Order } };

    static SceneObject BuildSteelPart(string name, string picture, Vector2 size, Color color) =>
        new(name, layer: "ground") { CreateFramedPicture(picture, size, color), new Collider(Shape.Box(size.X, size.Y)) { IsSeamless = true }, CreateImpactSound("HitMetal") };

    static SpriteVisual CreateFramedPicture(string picture, Vector2 size, Color color)
    {
        SpriteVisual visual = CreatePicture("Blocks/parts#" + picture, Order);
        (visual.Mode, visual.Size, visual.Color) = (SpriteMode.Framed, size, color);
        return visual;
    }
}
