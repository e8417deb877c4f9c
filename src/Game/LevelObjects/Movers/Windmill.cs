namespace Mirevale.LevelObjects.Movers;

/// <summary>A tower that stops whoever flies too far. Its origin is the ground under its middle.</summary>
public class Windmill : Component
{
    const float DegreesASecond = 20;

    public SceneObject Sails;

    protected override void OnFrame() => Sails.LocalAngle -= DegreesASecond * Clock.Delta;

    [Template("Prefabs/LevelObjects/Windmill")]
    static SceneObject Build()
    {
        var mill = new Windmill { Sails = new("sails", at: new(0, 9.4f), turn: 30) { LevelParts.Picture("Props/mill#sails", -61) } };
        return new("Windmill", layer: "ground")
        {
            mill, mill.Sails, LevelParts.Picture("Props/mill#tower", -62),
            new Collider(Shape.Solid([new(-2.4f, 0), new(-1.75f, 9.9f), new(-1, 10.85f), new(0, 11.1f), new(1, 10.85f), new(1.75f, 9.9f), new(2.4f, 0)])),
        };
    }
}
