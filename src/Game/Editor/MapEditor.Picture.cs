using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>By which the player finds the map again as long as he has taken no picture of it.</summary>
public partial class MapEditor
{
    /// <summary>About as large as the map's page shows it.</summary>
    const int ThumbnailWidth = 720, ThumbnailHeight = 405;

    /// <summary>Land is bare, and scenery lies everywhere.</summary>
    const MapObjectGroup ThumbnailGroups = MapObjectGroup.Gameplay | MapObjectGroup.Obstacles | MapObjectGroup.Props;

    /// <summary>What it shows, in metres, and how much more of it lies above things than below them.</summary>
    static readonly Vector2 ThumbnailViewSize = new(16, 9), ThumbnailOffset = new(0, 1.4f);

    async Task CaptureThumbnail()
    {
        if (!App.HasWindow || MapController.HasCustomIcon)
            return;
        (Vector2 position, float size) = (Camera.Position, Camera.Size);
        using var target = new TargetTexture(ThumbnailWidth, ThumbnailHeight);
        SetPreviewMode(true);
        SetView(FindBusiestArea() + ThumbnailOffset, ThumbnailViewSize.Y / 2);
        Camera.Camera.Draw(target);
        SetView(position, size);
        SetPreviewMode(false);
        using Texture thumbnail = await target.ReadBack();
        MapController.SetIcon(thumbnail);
    }

    void SetView(Vector2 position, float size)
    {
        Camera.Teleport(position);
        Camera.Camera.Size = size;
        Backdrop?.Follow();
    }

    /// <summary>The middle of what is seen where most is to be seen, or else where the player has put something last. Of a start one sees no more than a flag.</summary>
    Vector2 FindBusiestArea()
    {
        IEnumerable<MapObject> newestFirst = Map.Objects.Where(static o => o.HasVisibleParts && (o.Info.Group & ThumbnailGroups) != 0 && !IsStartObject(o)).Reverse();
        Vector2[] centers = [.. newestFirst.DefaultIfEmpty(Map.Objects.Find(IsStartObject)!).Select(static o => o.GetBounds().Center)];
        float[] offsets = [0, -0.4f * ThumbnailViewSize.X, 0.4f * ThumbnailViewSize.X];   // a thing at the edge leaves room for its neighbours
        Box busiest = centers.SelectMany(center => offsets.Select(offset => Box.FromCenter(center + new Vector2(offset, 0), ThumbnailViewSize))).MaxBy(view => centers.Count(view.Contains));
        return Box.Around([.. centers.Where(busiest.Contains)]).Center;
    }
}
