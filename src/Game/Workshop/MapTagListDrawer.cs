namespace Mirevale.Workshop;

/// <summary>Shows a map's tags in a row.</summary>
public class MapTagListDrawer : Component
{
    public void Draw(List<string> tags)
    {
        Object.DestroyAllChildren();
        foreach (MapTagDescription description in tags.Select(static id => Game.References!.MapTags.FirstOrDefault(tag => tag.Id == id)).OfType<MapTagDescription>())
        {
            Label chip = UiKit.Tag().Sized(height: 36);
            (chip.Text, chip.FontSize) = (MFormat.MapTagName(description.Id), 18);
            Object.Add(((UiElement)chip).Object);
        }
    }

    internal static MapTagListDrawer Build()
    {
        var drawer = new MapTagListDrawer();
        UiKit.Row().Add(drawer);
        return drawer;
    }
}
