using Mirevale.DevTools.Sandbox;

namespace Mirevale.DevTools.Hazards;

/// <summary>Renders each object in the scene in several variants, with the outlines of its colliders. Mismatches are crimson: visible parts without a collider, and colliders without anything visible.</summary>
static class ColliderSheet
{
    const int FrameSize = 640;   // pixels
    const int Columns = 12;
    const float Tolerance = 0.05f;   // metres by which the edges of a sprite and its collider may differ

    static readonly Vector2 ObjectPosition = new(0, 300);

    static readonly (string Name, Action<SceneObject> ApplyVariant)[] Variants =
    [
        ("upright", static _ => { }),
        ("rotated", static item => item.Angle = 30),
        ("mirrored", static item => item.Flipped = true),
        ("stretched", static item => item.Scale *= new Vector2(2, 0.5f)),
    ];

    [Command("hazards.sheet")]
    static async Task Render(string file)
    {
        List<Stand> stands = Scenes.All<Stand>();
        stands.RemoveAll(static stand => stand.Thing.Sample.GetInChildren<Collider>(includeInactive: true) == null);   // ropes have no colliders
        var (textures, mismatches) = (new List<Texture>(), new List<string>());
        var sandbox = Scenes.First<FigureSandbox>()!;
        sandbox.Tools!.Active = false;   // otherwise, the tools' text would be in the images
        Clock.Pause(sandbox);
        foreach (Stand stand in stands)
            foreach ((string name, Action<SceneObject> applyVariant) in Variants)
            {
                SceneObject item = stand.Thing.Create();
                item.Position = ObjectPosition;
                applyVariant(item);
                await After.Frames(2);
                (Texture texture, float mismatch) = Draw(item);
                textures.Add(texture);
                if (mismatch > Tolerance * Tolerance)
                    mismatches.Add($"{stand.Title}, {name}: {mismatch:0.000} m²");
                item.Destroy();
            }
        Clock.Resume(sandbox);
        sandbox.Tools.Active = true;
        await FrameStrip.Save(file, textures, Columns);
        EngineLog.Info($"Sprite and collider differ in {mismatches.Count} of {textures.Count} pictures:\n{string.Join('\n', mismatches)}");
    }

    /// <summary>Renders the object. Returns the image and the area where sprites and colliders differ, in square metres.</summary>
    static (Texture Texture, float Mismatch) Draw(SceneObject item)
    {
        List<Collider> colliders = item.GetAllInChildren<Collider>();
        Vector2 low = colliders.Select(static collider => collider.Bounds.Low).Aggregate(Vector2.Min), high = colliders.Select(static collider => collider.Bounds.High).Aggregate(Vector2.Max);
        Vector2 center = (low + high) / 2;
        float viewRadius = Math.Max(high.X - low.X, high.Y - low.Y) * 0.6f + 0.1f;
        Texture texture = FrameStrip.CaptureFrame(center, viewRadius, FrameSize, FrameSize);
        return (texture, MarkMismatches(texture, colliders, center, viewRadius));
    }

    static float MarkMismatches(Texture texture, List<Collider> colliders, Vector2 center, float viewRadius)
    {
        uint[] originalPixels = [.. texture.Pixels];
        float pixelSize = 2 * viewRadius / FrameSize;
        Vector2 corner = center - new Vector2(viewRadius);
        int radius = (int)MathF.Ceiling(Tolerance / pixelSize), diagonalRadius = (int)MathF.Ceiling(Tolerance * 0.7f / pixelSize), mismatch = 0;
        for (int y = 1; y < FrameSize; y++)
            for (int x = 1; x < FrameSize; x++)
            {
                bool isSolid = IsSolid(x, y);
                if (isSolid ? !IsVisibleNearby(x, y) : IsVisible(x, y) && colliders.Min(collider => Vector2.Distance(collider.ClosestPoint(GetWorldPosition(x, y)), GetWorldPosition(x, y))) > Tolerance)
                    (texture.Pixels[y * FrameSize + x], mismatch) = (Palette.Crimson.Packed, mismatch + 1);
                else if (IsInside(x, y) is var isInside && (isInside != IsInside(x - 1, y) || isInside != IsInside(x, y - 1)))
                    texture.Pixels[y * FrameSize + x] = Palette.Cream.Packed;
            }
        return mismatch * pixelSize * pixelSize;

        Vector2 GetWorldPosition(int x, int y) => corner + new Vector2(x + 0.5f, y + 0.5f) * pixelSize;

        bool IsInside(int x, int y) => colliders.Exists(collider => collider.Contains(GetWorldPosition(x, y)));

        bool IsSolid(int x, int y) => colliders.Exists(collider => !collider.IsTrigger && collider.Contains(GetWorldPosition(x, y)));

        bool IsVisible(int x, int y) => originalPixels[Math.Clamp(y, 0, FrameSize - 1) * FrameSize + Math.Clamp(x, 0, FrameSize - 1)] != originalPixels[0];

        bool IsVisibleNearby(int x, int y) =>
            IsVisible(x, y) || IsVisible(x - radius, y) || IsVisible(x + radius, y) || IsVisible(x, y - radius) || IsVisible(x, y + radius)
            || IsVisible(x - diagonalRadius, y - diagonalRadius) || IsVisible(x + diagonalRadius, y - diagonalRadius) || IsVisible(x - diagonalRadius, y + diagonalRadius) || IsVisible(x + diagonalRadius, y + diagonalRadius);
    }
}
