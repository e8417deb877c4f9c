using Mirevale.Gameplay.Cameras;

namespace Mirevale.Gameplay.Worlds;

/// <summary>The background of each world, as templates named "Worlds/Default" and so on. Place them at the height their view was drawn for.</summary>
static class WorldTemplates
{
    const float PieceLength = 30;

    /// <summary>How far down each row extends, in metres. Players flying fast can see behind the nearer rows, and falling players can see what's below.</summary>
    const float Depth = 150;

    const float ShoreDepth = 5;   // metres; everything below is hidden by the lowland

    const float SkyHeight = 18,   // metres; height of the sky's gradient
        SkyReach = 200,   // metres the sky's end colours continue above and below the gradient, for zoomed-out views
        StarReach = 54;   // metres the stars continue to both sides and up, for wide and tall windows

    [AtStart]
    static void Begin()
    {
        foreach (string world in Enum.GetNames<WorldType>())
            Templates.Add($"Worlds/{world}", () => CreateWorld(world));
    }

    static SceneObject CreateWorld(string world)
    {
        var landscape = new Parallax();
        MeshVisual sky = new() { Order = -10_000 }, stars = new() { Order = -10_000 };
        var sun = new SpriteVisual { Order = -10_000 };
        var daylight = new Daylight { World = Assets.Get<SO_WorldInfo>($"WorldsInfo/{world}")!, Sky = sky, Stars = stars, Sun = sun };
        return new(world)
        {
            landscape, daylight, new Horizon { Daylight = daylight, Landscape = landscape },
            new SceneObject("sky")
            {
                new CameraTrack { Horizontal = true, Vertical = true },
                sky,
                new SceneObject("stars") { stars },
                new SceneObject("sun") { sun },
            },
        };
    }

    /// <summary>Returns the path of a backdrop's drawings, up to their names.</summary>
    public static string GetSheet(string backdrop) => $"Worlds/backdrop-{backdrop.ToLowerInvariant()}#";

    /// <summary>Creates the rows of a backdrop, from farthest to nearest.</summary>
    public static List<Parallax.Layer> CreateRows(string backdrop, Lowland lowland)
    {
        string sheet = GetSheet(backdrop);
        return
        [
            CreateRow(buffer: 22, factor: 0.88f, new("ridge", () => new("ridge") { CreateLand(sheet + "ridge", -PieceLength / 2, 2.7f, Depth, -970) })),
            CreateRow(buffer: 20.6f, factor: 0.75f, new("hills", () => new("hills") { CreatePicture(sheet + "mist", -1.4f, -960), CreateLand(sheet + "hills", -PieceLength / 2, 1.7f, Depth, -950), CreatePicture(sheet + "mist", -2.6f, -940) })),
            CreateRow(buffer: 20, factor: 0.55f, new("shore", () => new("shore") { CreateLand(sheet + "shore", -PieceLength / 2, 0.2f, ShoreDepth, -930), CreateLand(sheet + $"{lowland}".ToLowerInvariant(), -PieceLength / 2, -3.5f, Depth, -910) })),
        ];
    }

    /// <summary>Creates a row that moves half as much vertically on screen as it does horizontally.</summary>
    static Parallax.Layer CreateRow(float buffer, float factor, Template piece) => new()
    {
        LayerName = piece.Path,
        Templates = [piece],
        SpawnDistance = PieceLength,
        Buffer = buffer,
        ParallaxFactor = new(factor, (1 + factor) / 2),
    };

    static SceneObject CreatePicture(string spriteName, float height, int order) =>
        new("picture", position: new(-PieceLength / 2, height)) { new SpriteVisual { Sprite = Assets.Get<Sprite>(spriteName), Order = order } };

    /// <summary>Creates one row of a background, from its highest point down. Below the sprite, plain land continues down to <paramref name="depth"/>.</summary>
    public static SceneObject CreateLand(string spriteName, float x, float top, float depth, int order)
    {
        const float overlap = 0.02f;
        Sprite sprite = Assets.Get<Sprite>(spriteName)!;
        float height = sprite.Size.Y / Sprite.UnitsPerMetre;
        return new("picture", position: new(x, top))
        {
            new MeshVisual { Mesh = LevelParts.CreateRectangle(new(new(-overlap, -depth), new(PieceLength + overlap, 3 * overlap - height))), Color = Color.Parse(sprite.Metadata["land"]), Order = order },
            new SpriteVisual { Sprite = sprite, Mode = SpriteMode.Sliced, Size = new(PieceLength + 2 * overlap, height), Order = order },
        };
    }

    public static Mesh CreateSky(Gradient colors)
    {
        var bands = colors.Colors.Select(key => (Y: SkyHeight * (0.5f - key.At), key.Color)).ToList();
        bands = [(SkyReach, bands[0].Color), .. bands, (-SkyReach, bands[^1].Color)];
        var mesh = new Mesh();
        mesh.SetVertices([.. bands.SelectMany(static band => new[] { -SkyReach, SkyReach }.Select(x => new Vertex(new(x, band.Y), band.Color.Packed, default)))]);
        mesh.SetTriangles([.. Enumerable.Range(0, bands.Count - 1).SelectMany(static i => new[] { 0, 1, 2, 1, 2, 3 }.Select(corner => (ushort)(2 * i + corner)))]);
        return mesh;
    }

    /// <summary>Creates stars, which get fainter towards the horizon.</summary>
    public static Mesh CreateStars(int count)
    {
        var random = new Random(count);   // the same stars every time
        var mesh = new Mesh();
        mesh.SetVertices([.. Enumerable.Range(0, count).SelectMany(_ => CreateStar(random))]);
        mesh.SetTriangles([.. Enumerable.Range(0, count).SelectMany(static i => new[] { 0, 1, 2, 1, 2, 3 }.Select(corner => (ushort)(4 * i + corner)))]);
        return mesh;
    }

    static IEnumerable<Vertex> CreateStar(Random random)
    {
        Vector2 position = new Vector2(2 * random.NextSingle() - 1, random.NextSingle()) * StarReach;
        float size = float.Lerp(0.05f, 0.1f, random.NextSingle());
        uint color = Color.White.Faded(MathF.Min(1, position.Y / 6)).Packed;
        return new Vector2[] { new(0, size), new(-size, 0), new(size, 0), new(0, -size) }.Select(corner => new Vertex(position + corner, color, default));
    }
}
