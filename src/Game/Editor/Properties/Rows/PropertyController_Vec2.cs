using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

public class PropertyController_Vec2 : PropertyController<Vec2, PropertyVec2>
{
    public TextField InputFieldX, InputFieldY;

    public override void Refresh()
    {
        Show(InputFieldX, Models.All(model => model.Value.x == First.Value.x) ? Numbers.Write(First.Value.x) : null);
        Show(InputFieldY, Models.All(model => model.Value.y == First.Value.y) ? Numbers.Write(First.Value.y) : null);
    }

    protected override void OnCreated()
    {
        InputFieldX.Ended += text => Edit(model => model.Value with { x = Numbers.Read(text, model.Value.x) });
        InputFieldY.Ended += text => Edit(model => model.Value with { y = Numbers.Read(text, model.Value.y) });
    }

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Vec2")]
    static SceneObject Build()
    {
        var row = new PropertyController_Vec2 { InputFieldX = Make.NumberField(78), InputFieldY = Make.NumberField(78) };
        return Build(row, Make.Row(row.InputFieldX.Growing(), row.InputFieldY.Growing()), isWide: true);
    }
}
