using Mirevale.Gameplay;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>A road block with a flashing light.</summary>
public class RoadBlock : Component
{
    const double BlinkPeriod = 1;   // seconds; the light is on for half of it

    public SpriteVisual Light;

    protected override void OnFrame() => Light.Enabled = Clock.Now % BlinkPeriod < BlinkPeriod / 2;

    [Template("Prefabs/LevelObjects/RoadBlock")]
    static SceneObject Build()
    {
        SceneObject block = BuildPiece("RoadBlock", default, "road-block#block", new() { Mass = 20, Center = new(0, 0.15f) }, "HitMetal",
            new(Shape.Solid([new(-0.6f, 0), new(-0.6f, 0.16f), new(-0.28f, 0.66f), new(0.28f, 0.66f), new(0.6f, 0.16f), new(0.6f, 0)])), new(Shape.Box(0.26f, 0.23f, new(0, 0.775f))));
        var lamp = new RoadBlock { Light = LevelParts.CreatePicture("Props/road-block#light", Order + 1) };
        block.Add(lamp);
        block.Add(new Obstacle());
        block.Add(new SceneObject("light", position: new(0, 0.74f)) { lamp.Light });
        return block;
    }
}
