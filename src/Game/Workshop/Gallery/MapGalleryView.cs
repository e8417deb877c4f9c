using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Gallery;

/// <summary>Tiles of maps in titled groups, as many side by side as the screen allows.</summary>
public class MapGalleryView : Component
{
    public SceneObject Container;

    readonly Queue<MapView> _withoutPicture = [];

    public event Action<MapController>? OnClickEvent;

    public void Draw(IEnumerable<GroupModel> groups)
    {
        Container.DestroyAllChildren();
        _withoutPicture.Clear();
        foreach (GroupModel group in groups)
        {
            Say(Make.Section(), group.GroupName);
            if (group.Maps.Count == 0)
                Say(Make.Line().Wrapped(), group.PlaceholderText);
            SceneObject tiles = Container.Add(new SceneObject("tiles") { new Grid { Cell = MapView.Size, Spacing = new(12) } });
            foreach (MapController map in group.Maps)
            {
                MapView tile = MapView.Build(map);
                tile.Button.OnClickEvent += () => OnClickEvent?.Invoke(map);
                tiles.Add(tile.Object);
                _withoutPicture.Enqueue(tile);
            }
        }
    }

    /// <summary>One picture after the other: all at once would take longer than a frame.</summary>
    protected override void OnFrame()
    {
        if (_withoutPicture.TryDequeue(out MapView? tile))
            tile.ShowPicture();
    }

    void Say(Label label, string text)
    {
        label.Text = text;
        Container.Add(label.Object);
    }
}
