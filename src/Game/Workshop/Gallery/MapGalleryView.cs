using Mirevale.Maps.Storage;
using Mirevale.Menus;

namespace Mirevale.Workshop.Gallery;

/// <summary>Tiles of maps in groups. A click on one opens the page of its map.</summary>
public class MapGalleryView : Component
{
    public SceneObject Container;

    readonly EngineLogger _log = new("MapGalleryView");
    readonly Queue<MapView> _withoutPicture = [];

    public void Draw(params IEnumerable<GroupModel> groups)
    {
        Clear();
        foreach (GroupModel group in groups)
            Add(group, Container);
    }

    public void Clear()
    {
        Container.DestroyAllChildren();
        _withoutPicture.Clear();
    }

    /// <param name="place">Within the container.</param>
    public void Add(GroupModel group, SceneObject place)
    {
        MapGalleryGroupView view = MapGalleryGroupView.Build(group);
        foreach (IMap map in group.Maps)
        {
            if (map is MapDto published && MapManager.inst.TryGetMap(map.FileId, out MapController? here))
                here.Model.PublishedData = published;   // its page may be open already: what he thinks of it there is seen here, too
            MapView tile = MapView.Build(map, group.Shape.TextSize);
            tile.Button.OnClickEvent += () => Open(map);
            view.Container.Add(tile.Object);
            _withoutPicture.Enqueue(tile);
        }
        place.Add(view.Object);
    }

    /// <summary>One picture after the other: all at once would take longer than a frame.</summary>
    protected override void OnFrame()
    {
        if (_withoutPicture.TryDequeue(out MapView? tile) && tile.Exists())
            tile.ShowPicture().Forget();
    }

    void Open(IMap map)
    {
        if (map is MapDto published)
            MapManager.inst.TryOpenOnlineMap(published);
        else if (MapManager.inst.TryGetMap(map.FileId, out MapController? found))
            FlowManager.ShowMap(found);
        else
            _log.Error($"Can't find local map from MetaModel id '{map.FileId}'!");
    }
}
