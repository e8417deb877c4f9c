using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>Stone steps with a handrail, leading down to the right. The origin is the upper left corner.</summary>
public class Stair : Component
{
    const float Tread = 0.8f, Rise = 0.4f;

    public int Steps = 10;
    public Collider Collider;

    protected override void OnCreated()
    {
        List<Vector2> outline = [default];
        for (int i = 0; i < Steps; i++)
        {
            var corner = new Vector2(i * Tread, -(i + 1) * Rise);
            outline.AddRange(corner, corner + new Vector2(Tread, 0));
            Object.Add(new SceneObject("step", position: corner) { LevelParts.CreatePicture("Props/stair#step", -55), LevelParts.CreatePicture("Props/stair#rail", -70) });
        }
        Collider.Shape = Shape.Ground(outline, isClosed: false);
    }

    [Template("Prefabs/LevelObjects/Stair")]
    static SceneObject Build()
    {
        var stair = new Stair { Collider = new(Shape.Box(1, 1)) };
        return new("Stair", layer: "ground") { stair.Collider, stair };
    }
}
