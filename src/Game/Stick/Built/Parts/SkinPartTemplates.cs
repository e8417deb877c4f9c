using Mirevale.Effects.Bursts;

namespace Mirevale.Stick.Built.Parts;

/// <summary>The templates that draw the parts of limbs. Shapes are one metre wide before scaling.</summary>
static class SkinPartTemplates
{
    static readonly Vector2[] TriangleOutline = RoundCorners(new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0, 0.5f));

    [Template("Prefabs/SkinParts/Square")]
    static SceneObject BuildSquare() => CreateSpriteShape<SkinShape_Square>("square");

    [Template("Prefabs/SkinParts/Circle")]
    static SceneObject BuildCircle() => CreateSpriteShape<SkinShape_Circle>("circle");

    [Template("Prefabs/SkinParts/Capsule")]
    static SceneObject BuildCapsule() => CreateSpriteShape<SkinShape_Capsule>("capsule");

    [Template("Prefabs/SkinParts/Polygon")]
    static SceneObject BuildRoundedTriangle()
    {
        var mesh = new Mesh();
        mesh.SetVertices([.. TriangleOutline.Select(static corner => new Vertex(corner, Color.White.Packed, default))]);
        mesh.SetTriangles(Polygon.Triangulate(TriangleOutline));
        var controller = new SkinShapeController_Polygon { MeshRend = new() { Mesh = mesh }, Outline = new() { Points = TriangleOutline, Closed = true } };
        return new("polygon") { controller, controller.MeshRend, controller.Outline };
    }

    /// <summary>Builds a smoke emitter. The smoke stays behind when the limb moves.</summary>
    [Template("Prefabs/SkinParts/Particle")]
    static SceneObject BuildSmokeEmitter()
    {
        Particles smoke = ParticleFactory.CreatePuffs(0, ParticleSource.Point, new(0.1f, 0.22f));
        smoke.Loops = true;
        smoke.Rate = 3;
        smoke.InWorldSpace = true;
        smoke.Lifetime = new(0.8f, 1.4f);
        smoke.Speed = 0.2f;
        return new("smoke") { new SkinParticleController(), smoke };
    }

    static SceneObject CreateSpriteShape<TShape>(string spriteName) where TShape : SkinShape
    {
        Sprite sprite = Assets.Get<Sprite>("Stick/parts#" + spriteName)!;
        var controller = new SkinShapeController_SpriteBase<TShape> { SpriteRend = new() { Sprite = sprite }, Outline = new() { Sprite = sprite } };
        return new(spriteName) { controller, controller.SpriteRend, new SceneObject("rim") { controller.Outline } };
    }

    /// <summary>Returns a polygon's outline with rounded corners.</summary>
    static Vector2[] RoundCorners(params Vector2[] corners)
    {
        const float cornerFraction = 0.12f;   // fraction of each side that is rounded off at either end
        const int steps = 4;
        var outline = new List<Vector2>();
        foreach ((int i, Vector2 corner) in corners.Index())
        {
            Vector2 begin = Vector2.Lerp(corner, corners[(i + corners.Length - 1) % corners.Length], cornerFraction), end = Vector2.Lerp(corner, corners[(i + 1) % corners.Length], cornerFraction);
            for (float t = 0; t <= 1; t += 1f / steps)
                outline.Add(Vector2.Lerp(Vector2.Lerp(begin, corner, t), Vector2.Lerp(corner, end, t), t));
        }
        return [.. outline];
    }
}
