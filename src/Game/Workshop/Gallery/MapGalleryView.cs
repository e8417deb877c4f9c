using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Gallery;

/// <summary>Tiles of maps in titled groups, each as wide as the screen allows.</summary>
public class MapGalleryView : Component
{
    const float TileWidth = 268, Gap = 16;

    public SceneObject Container;

    public event Action<MapController>? OnClickEvent;

    public void Draw(IEnumerable<GroupModel> groups)
    {
        Container.DestroyAllChildren();
        foreach (GroupModel group in groups)
        {
            Say(Make.Section(), group.GroupName);
            if (group.Maps.Count == 0)
                Say(Make.Line(), group.PlaceholderText);
            foreach (MapController[] row in group.Maps.Chunk(Columns))
                Container.Add(Make.Row([.. row.Select(map => (Element)MapView.Build(map, () => OnClickEvent?.Invoke(map)))]));
        }
    }

    void Say(Label label, string text)
    {
        label.Text = text;
        Container.Add(label.Object);
    }

    int Columns => Math.Max(1, (int)((Container.Get<UiRect>()!.Size.X + Gap) / (TileWidth + Gap)));
}
