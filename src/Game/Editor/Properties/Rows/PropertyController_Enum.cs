using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Enum : SelectController<Enum, PropertyEnum>
{
    /// <summary>The allowed values, in numerical order. "Any" is −1, so it comes first.</summary>
    protected override IReadOnlyList<object> Items => [.. Enum.GetValues(First.Value.GetType()).Cast<Enum>().Where(First.IsValueAllowed).OrderBy(Convert.ToInt32)];

    protected override object? GetItem(Enum value) => First.Resolve(value);

    protected override Enum GetValue(object item) => (Enum)item;

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Enum")]
    static SceneObject Build() => BuildRow(new PropertyController_Enum());
}
