using Mirevale.DevTools.Yard;

namespace Mirevale.DevTools.Hazards;

/// <summary>Draws what stands in the yard as levels may place it, with the rim of its colliders. Where one sees what nothing notices, or runs into what can't be seen, it is crimson.</summary>
static class ColliderSheet
{
    /// <summary>In pixels.</summary>
    const int Side = 640;
    const int InRow = 12;

    /// <summary>So far may picture and collider part, in metres.</summary>
    const float Tolerance = 0.05f;

    static readonly Vector2 Place = new(0, 300);

    static readonly (string Name, Action<SceneObject> Turn)[] Ways =
    [
        ("upright", static _ => { }),
        ("turned", static thing => thing.Angle = 30),
        ("mirrored", static thing => thing.Flipped = true),
        ("stretched", static thing => thing.Scale *= new Vector2(2, 0.5f)),
    ];

    [Command("hazards.sheet")]
    static async Task Take(string file)
    {
        List<Stand> stands = Scenes.All<Stand>();
        stands.RemoveAll(static stand => stand.Thing.Sample.GetInChildren<Collider>(includeInactive: true) == null);   // ropes have none
        var (pictures, faults) = (new List<Texture>(), new List<string>());
        var yard = Scenes.First<FigureYard>()!;
        yard.Tools!.Active = false;   // they write on the picture
        Clock.Pause(yard);
        foreach (Stand stand in stands)
            foreach ((string name, Action<SceneObject> turn) in Ways)
            {
                SceneObject thing = stand.Thing.Create();
                thing.Position = Place;
                turn(thing);
                await After.Frames(2);
                (Texture picture, float off) = Draw(thing);
                pictures.Add(picture);
                if (off > Tolerance * Tolerance)
                    faults.Add($"{stand.Title}, {name}: {off:0.000} m²");
                thing.Destroy();
            }
        Clock.Resume(yard);
        yard.Tools.Active = true;
        await PictureStrip.Save(file, pictures, InRow);
        EngineLog.Info($"Picture and collider part in {faults.Count} of {pictures.Count}:\n{string.Join('\n', faults)}");
    }

    /// <summary>And how much of it is off, in square metres.</summary>
    static (Texture Picture, float Off) Draw(SceneObject thing)
    {
        List<Collider> colliders = thing.GetAllInChildren<Collider>();
        Vector2 low = colliders.Select(static collider => collider.Bounds.Low).Aggregate(Vector2.Min), high = colliders.Select(static collider => collider.Bounds.High).Aggregate(Vector2.Max);
        Vector2 middle = (low + high) / 2;
        float reach = Math.Max(high.X - low.X, high.Y - low.Y) * 0.6f + 0.1f;
        Texture picture = PictureStrip.LookAt(middle, reach, Side, Side);
        return (picture, Mark(picture, colliders, middle, reach));
    }

    static float Mark(Texture picture, List<Collider> colliders, Vector2 middle, float reach)
    {
        uint[] seen = [.. picture.Pixels];
        float pixel = 2 * reach / Side;
        Vector2 corner = middle - new Vector2(reach);
        int near = (int)MathF.Ceiling(Tolerance / pixel), aslant = (int)MathF.Ceiling(Tolerance * 0.7f / pixel), off = 0;
        for (int y = 1; y < Side; y++)
            for (int x = 1; x < Side; x++)
            {
                bool isSolid = IsSolid(x, y);
                if (isSolid ? !IsSeenNear(x, y) : IsSeen(x, y) && colliders.Min(collider => Vector2.Distance(collider.Nearest(At(x, y)), At(x, y))) > Tolerance)
                    (picture.Pixels[y * Side + x], off) = (Paint.Crimson.Packed, off + 1);
                else if (IsInside(x, y) is var isInside && (isInside != IsInside(x - 1, y) || isInside != IsInside(x, y - 1)))
                    picture.Pixels[y * Side + x] = Paint.Cream.Packed;
            }
        return off * pixel * pixel;

        Vector2 At(int x, int y) => corner + new Vector2(x + 0.5f, y + 0.5f) * pixel;

        bool IsInside(int x, int y) => colliders.Exists(collider => collider.Contains(At(x, y)));

        bool IsSolid(int x, int y) => colliders.Exists(collider => !collider.IsTrigger && collider.Contains(At(x, y)));

        bool IsSeen(int x, int y) => seen[Math.Clamp(y, 0, Side - 1) * Side + Math.Clamp(x, 0, Side - 1)] != seen[0];

        bool IsSeenNear(int x, int y) =>
            IsSeen(x, y) || IsSeen(x - near, y) || IsSeen(x + near, y) || IsSeen(x, y - near) || IsSeen(x, y + near)
            || IsSeen(x - aslant, y - aslant) || IsSeen(x + aslant, y - aslant) || IsSeen(x - aslant, y + aslant) || IsSeen(x + aslant, y + aslant);
    }
}
