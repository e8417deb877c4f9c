using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_SelectionKey : SelectController<string, PropertySelectionKey>
{
    protected override IReadOnlyList<object> Items => First.Items;

    protected override object? GetItem(string value) => First.Item;

    protected override string GetValue(object item) => First.GetKey(item);

    [Template("Prefabs/UI/MapEditor/PropertyControllers/SelectionKey")]
    static SceneObject Build() => BuildRow(new PropertyController_SelectionKey());
}
