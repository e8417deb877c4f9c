namespace Mirevale.Meeting;

/// <summary>A block of earth with turf on it, to the right of its object and below.</summary>
public sealed class Ground : Component
{
    const string World = "Worlds/terrain-default";
    const float FadeDepth = 4;
    static readonly Color Rim = Color.Parse("#231942"), Deep = Color.Parse("#33244D");

    public Vector2 Size = new(10, 5);

    /// <summary>Of its deepest layer; the turf lies 4 above it.</summary>
    public int Order = -40;

    protected override void OnCreated()
    {
        Object.Add(new Collider(Shape.Box(Size.X, Size.Y, new Vector2(Size.X, -Size.Y) / 2)));
        Object.Add(new SpriteVisual { Sprite = Assets.Get<Sprite>(World + "#earth"), Mode = SpriteMode.Tiled, Size = Size, Order = Order });
        Object.Add(new MeshVisual { Mesh = Shadow(), Order = Order + 1 });
        Object.Add(new LineVisual { Points = [new(0.04f, 0), new(0.04f, -Size.Y), new(Size.X - 0.04f, -Size.Y), new(Size.X - 0.04f, 0)], Width = 0.08f, Color = Rim, Order = Order + 2 });
        Object.Add(new SpriteVisual { Sprite = Assets.Get<Sprite>(World + "#top"), Mode = SpriteMode.Tiled, Size = new(Size.X, 0.76f), Order = Order + 3 });
        Object.Add(Corner(new(), flipped: false));
        Object.Add(Corner(new(Size.X, 0), flipped: true));
    }

    SceneObject Corner(Vector2 at, bool flipped) => new("corner", at, flipped: flipped) { new SpriteVisual { Sprite = Assets.Get<Sprite>(World + "#end"), Order = Order + 4 } };

    /// <summary>The deeper, the darker.</summary>
    Mesh Shadow()
    {
        var mesh = new Mesh();
        uint none = Deep.Faded(0).Packed, full = Deep.Packed;
        ReadOnlySpan<Vertex> corners = [
            new(default, none, default), new(new(Size.X, 0), none, default),
            new(new(0, -FadeDepth), full, default), new(new(Size.X, -FadeDepth), full, default),
            new(new(0, -Size.Y), full, default), new(new(Size.X, -Size.Y), full, default)];
        mesh.SetVertices(corners);
        mesh.SetTriangles([0, 1, 2, 1, 2, 3, 2, 3, 4, 3, 4, 5]);
        return mesh;
    }
}
