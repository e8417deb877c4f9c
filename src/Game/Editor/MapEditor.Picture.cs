using Mirevale.Maps.Objects;

namespace Mirevale.Editor;

/// <summary>By which the player finds the map again as long as he has taken no picture of it.</summary>
public partial class MapEditor
{
    /// <summary>About as large as the map's page shows it.</summary>
    const int PictureWidth = 720, PictureHeight = 405;

    /// <summary>Land is bare, and scenery lies everywhere.</summary>
    const MapObjectGroup WorthSeeing = MapObjectGroup.Gameplay | MapObjectGroup.Obstacles | MapObjectGroup.Props;

    /// <summary>What it shows, in metres, and how much more of it lies above things than below them.</summary>
    static readonly Vector2 PictureView = new(16, 9), Sky = new(0, 1.4f);

    async Task TakePicture()
    {
        if (!App.HasWindow || MapController.HasPicture)
            return;
        (Vector2 position, float size) = (Camera.Position, Camera.Size);
        using var picture = new TargetTexture(PictureWidth, PictureHeight);
        ShowAsInPlay(true);
        LookFrom(BusiestPlace() + Sky, PictureView.Y / 2);
        Camera.Camera.Draw(picture);
        LookFrom(position, size);
        ShowAsInPlay(false);
        using Texture taken = await picture.ReadBack();
        MapController.SetIcon(taken);
    }

    void LookFrom(Vector2 position, float size)
    {
        Camera.Teleport(position);
        Camera.Camera.Size = size;
        Backdrop?.Follow();
    }

    /// <summary>The middle of what is seen where most is to be seen, or else where the player has put something last. Of a start one sees no more than a flag.</summary>
    Vector2 BusiestPlace()
    {
        IEnumerable<MapObject> newestFirst = Map.Objects.Where(static o => o.HasLook && (o.Info.Group & WorthSeeing) != 0 && !IsStart(o)).Reverse();
        Vector2[] things = [.. newestFirst.DefaultIfEmpty(Map.Objects.Find(IsStart)!).Select(static o => o.GetBounds().Center)];
        float[] shifts = [0, -0.4f * PictureView.X, 0.4f * PictureView.X];   // a thing at the edge leaves room for its neighbours
        Box busiest = things.SelectMany(thing => shifts.Select(shift => Box.FromCenter(thing + new Vector2(shift, 0), PictureView))).MaxBy(view => things.Count(view.Contains));
        return Box.Around([.. things.Where(busiest.Contains)]).Center;
    }
}
