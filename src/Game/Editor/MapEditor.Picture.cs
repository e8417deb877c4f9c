using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>Takes a screenshot of the map for its icon, unless the player has chosen an icon themselves.</summary>
public partial class MapEditor
{
    const int ThumbnailWidth = 720, ThumbnailHeight = 405;   // pixels; roughly the size on the map's page
    const MapObjectGroup ThumbnailGroups = MapObjectGroup.Gameplay | MapObjectGroup.Obstacles | MapObjectGroup.Props;   // leaves out the ground, which looks dull, and scenery, which is everywhere

    static readonly Vector2 ThumbnailViewSize = new(16, 9),   // metres
        ThumbnailOffset = new(0, 1.4f);   // metres; leaves more space above the objects than below

    async Task CaptureThumbnail()
    {
        if (!App.HasWindow || MapController.HasCustomIcon)
            return;
        (Vector2 position, float size) = (Camera.Position, Camera.Size);
        using var target = new RenderTexture(ThumbnailWidth, ThumbnailHeight);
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

    /// <summary>Returns the centre of the area with the most visible objects. In a tie, the newest object decides. Start points only count if there's nothing else, because most only show a flag.</summary>
    Vector2 FindBusiestArea()
    {
        IEnumerable<MapObject> newestFirst = Map.Objects.Where(static mapObject => mapObject.HasVisibleParts && (mapObject.Info.Group & ThumbnailGroups) != 0 && !IsStartObject(mapObject)).Reverse();
        Vector2[] centers = [.. newestFirst.DefaultIfEmpty(Map.Objects.Find(IsStartObject)!).Select(static mapObject => mapObject.GetBounds().Center)];
        float[] offsets = [0, -0.4f * ThumbnailViewSize.X, 0.4f * ThumbnailViewSize.X];   // there may be more neighbours in view if the object is near the edge
        Box busiestArea = centers.SelectMany(center => offsets.Select(offset => Box.FromCenter(center + new Vector2(offset, 0), ThumbnailViewSize))).MaxBy(view => centers.Count(view.Contains));
        return Box.Around([.. centers.Where(busiestArea.Contains)]).Center;
    }
}
