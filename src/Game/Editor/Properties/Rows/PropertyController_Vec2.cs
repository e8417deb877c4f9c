using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Vec2 : PropertyController<Vec2, PropertyVec2>
{
    public TextField InputFieldX, InputFieldY;

    public override void Refresh()
    {
        SetFieldText(InputFieldX, Models.All(model => model.Value.x == First.Value.x) ? NumberText.Format(First.Value.x) : null);
        SetFieldText(InputFieldY, Models.All(model => model.Value.y == First.Value.y) ? NumberText.Format(First.Value.y) : null);
    }

    protected override void OnCreated()
    {
        InputFieldX.EditingEnded += text => Edit(model => model.Value with { x = NumberText.Parse(text, model.Value.x) });
        InputFieldY.EditingEnded += text => Edit(model => model.Value with { y = NumberText.Parse(text, model.Value.y) });
    }

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Vec2")]
    static SceneObject Build()
    {
        var row = new PropertyController_Vec2 { InputFieldX = UiKit.NumberField(78), InputFieldY = UiKit.NumberField(78) };
        return BuildRow(row, UiKit.Row(row.InputFieldX.Growing(), row.InputFieldY.Growing()), isWide: true);
    }
}
