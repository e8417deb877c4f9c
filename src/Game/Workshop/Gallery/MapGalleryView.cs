using Mirevale.Maps.Storage;
using Mirevale.Menus;

namespace Mirevale.Workshop.Gallery;

/// <summary>Shows maps as tiles, in groups. Clicking a tile opens the map's page.</summary>
public class MapGalleryView : Component
{
    public SceneObject Container;

    readonly EngineLogger _log = new("MapGalleryView");
    readonly List<MapView> _tilesToLoad = [];

    public void Draw(params IEnumerable<GroupModel> groups)
    {
        Clear();
        foreach (GroupModel group in groups)
            AddGroup(group, Container);
    }

    public void Clear()
    {
        Container.DestroyAllChildren();
        _tilesToLoad.Clear();
    }

    /// <param name="parent">The object to add the group to: <see cref="Container"/>, or an object inside it.</param>
    public void AddGroup(GroupModel group, SceneObject parent)
    {
        MapGalleryGroupView view = MapGalleryGroupView.Build(group);
        foreach (IMap map in group.Maps)
        {
            if (map is MapDto published && MapManager.inst.TryGetMap(map.FileId, out MapController? localMap))
                localMap.Model.PublishedData = published;   // shares the data with the map's page, so both show the player's latest rating
            MapView tile = MapView.Build(map, group.Shape.TextSize);
            tile.Button.OnClickEvent += () => Open(map);
            view.Container.Add(tile.Object);
            _tilesToLoad.Add(tile);
        }
        parent.Add(view.Object);
    }

    /// <summary>Loads one image per frame, because loading them all at once would freeze the game for a moment. Images more than a page away wait until the player scrolls closer, because hundreds of them could fill the memory.</summary>
    protected override void OnFrame()
    {
        ScrollView view = Container.GetInParents<ScrollView>()!;
        if (_tilesToLoad.Find(tile => view.IsNear(tile.Object)) is not { } next)
            return;
        _tilesToLoad.Remove(next);
        next.LoadImage().Forget();
    }

    void Open(IMap map)
    {
        if (map is MapDto published)
            MapManager.inst.TryOpenOnlineMap(published);
        else if (MapManager.inst.TryGetMap(map.FileId, out MapController? localMap))
            FlowManager.ShowMap(localMap);
        else
            _log.Error($"Can't find local map from MetaModel id '{map.FileId}'!");
    }
}
