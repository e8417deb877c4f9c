using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Enum : SelectController<Enum, PropertyEnum>
{
    protected override IReadOnlyList<object> Items => [.. Enum.GetValues(First.Value.GetType()).Cast<Enum>().Where(First.IsValueAllowed)];

    protected override object? ItemOf(Enum value) => value;

    protected override Enum ValueOf(object item) => (Enum)item;

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Enum")]
    static SceneObject Build() => Build(new PropertyController_Enum());
}
