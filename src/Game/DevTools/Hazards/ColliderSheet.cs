using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Hazards;

/// <summary>Draws what stands in the yard as levels may place it, with the rim of its colliders. Where one sees what nothing notices, or runs into what can't be seen, it is crimson.</summary>
static class ColliderSheet
{
    /// <summary>In pixels.</summary>
    const int FrameSize = 640;
    const int Columns = 12;

    /// <summary>So far may picture and collider part, in metres.</summary>
    const float Tolerance = 0.05f;

    static readonly Vector2 ObjectPosition = new(0, 300);

    static readonly (string Name, Action<SceneObject> Turn)[] Variants =
    [
        ("upright", static _ => { }),
        ("turned", static item => item.Angle = 30),
        ("mirrored", static item => item.Flipped = true),
        ("stretched", static item => item.Scale *= new Vector2(2, 0.5f)),
    ];

    [Command("hazards.sheet")]
    static async Task Render(string file)
    {
        List<Stand> stands = Scenes.All<Stand>();
        stands.RemoveAll(static stand => stand.Thing.Sample.GetInChildren<Collider>(includeInactive: true) == null);   // ropes have none
        var (pictures, faults) = (new List<Texture>(), new List<string>());
        var yard = Scenes.First<FigureSandbox>()!;
        yard.Tools!.Active = false;   // they write on the picture
        Clock.Pause(yard);
        foreach (Stand stand in stands)
            foreach ((string name, Action<SceneObject> turn) in Variants)
            {
                SceneObject item = stand.Thing.Create();
                item.Position = ObjectPosition;
                turn(item);
                await After.Frames(2);
                (Texture picture, float mismatch) = Draw(item);
                pictures.Add(picture);
                if (mismatch > Tolerance * Tolerance)
                    faults.Add($"{stand.Title}, {name}: {mismatch:0.000} m²");
                item.Destroy();
            }
        Clock.Resume(yard);
        yard.Tools.Active = true;
        await FrameStrip.Save(file, pictures, Columns);
        EngineLog.Info($"Picture and collider part in {faults.Count} of {pictures.Count}:\n{string.Join('\n', faults)}");
    }

    /// <summary>And how much of it is off, in square metres.</summary>
    static (Texture Picture, float Off) Draw(SceneObject item)
    {
        List<Collider> colliders = item.GetAllInChildren<Collider>();
        Vector2 low = colliders.Select(static collider => collider.Bounds.Low).Aggregate(Vector2.Min), high = colliders.Select(static collider => collider.Bounds.High).Aggregate(Vector2.Max);
        Vector2 center = (low + high) / 2;
        float viewRadius = Math.Max(high.X - low.X, high.Y - low.Y) * 0.6f + 0.1f;
        Texture picture = FrameStrip.CaptureFrame(center, viewRadius, FrameSize, FrameSize);
        return (picture, MarkMismatches(picture, colliders, center, viewRadius));
    }

    static float MarkMismatches(Texture picture, List<Collider> colliders, Vector2 center, float viewRadius)
    {
        uint[] seen = [.. picture.Pixels];
        float pixel = 2 * viewRadius / FrameSize;
        Vector2 corner = center - new Vector2(viewRadius);
        int radius = (int)MathF.Ceiling(Tolerance / pixel), diagonalRadius = (int)MathF.Ceiling(Tolerance * 0.7f / pixel), mismatch = 0;
        for (int y = 1; y < FrameSize; y++)
            for (int x = 1; x < FrameSize; x++)
            {
                bool isSolid = IsSolid(x, y);
                if (isSolid ? !IsVisibleNearby(x, y) : IsVisible(x, y) && colliders.Min(collider => Vector2.Distance(collider.Nearest(At(x, y)), At(x, y))) > Tolerance)
                    (picture.Pixels[y * FrameSize + x], mismatch) = (Palette.Crimson.Packed, mismatch + 1);
                else if (IsInside(x, y) is var isInside && (isInside != IsInside(x - 1, y) || isInside != IsInside(x, y - 1)))
                    picture.Pixels[y * FrameSize + x] = Palette.Cream.Packed;
            }
        return mismatch * pixel * pixel;

        Vector2 At(int x, int y) => corner + new Vector2(x + 0.5f, y + 0.5f) * pixel;

        bool IsInside(int x, int y) => colliders.Exists(collider => collider.Contains(At(x, y)));

        bool IsSolid(int x, int y) => colliders.Exists(collider => !collider.IsTrigger && collider.Contains(At(x, y)));

        bool IsVisible(int x, int y) => seen[Math.Clamp(y, 0, FrameSize - 1) * FrameSize + Math.Clamp(x, 0, FrameSize - 1)] != seen[0];

        bool IsVisibleNearby(int x, int y) =>
            IsVisible(x, y) || IsVisible(x - radius, y) || IsVisible(x + radius, y) || IsVisible(x, y - radius) || IsVisible(x, y + radius)
            || IsVisible(x - diagonalRadius, y - diagonalRadius) || IsVisible(x + diagonalRadius, y - diagonalRadius) || IsVisible(x - diagonalRadius, y + diagonalRadius) || IsVisible(x + diagonalRadius, y + diagonalRadius);
    }
}
