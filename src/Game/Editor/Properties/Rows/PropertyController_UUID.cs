using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties.Rows;

/// <summary>Lets the player pick the object in the map that a property refers to.</summary>
public class PropertyController_UUID : PropertyController<UUID, PropertyUUID>
{
    public MButton SelectButton;

    MapObject? Current => AreValuesEqual ? Map.inst!.GetByRef(First.Value) : null;

    public override void Refresh()
    {
        SelectButton.Text!.Text = Current != null ? MFormat.Localize(Current.Info.NameLKey) : AreValuesEqual ? MFormat.Localize("Select") : MixedText;
        SelectButton.SetIcon(Current?.Info.Icon);
    }

    protected override void OnCreated() => SelectButton.OnClickEvent += () => MapEditor.inst.StartPickMode(new()
    {
        InitialObject = Current,
        PickableObjectTypes = First.AllowedTypes,
        OnPicked = picked => Edit(_ => picked?.Id ?? UUID.Empty),
    });

    [Template("Prefabs/UI/MapEditor/PropertyControllers/UUID")]
    static SceneObject Build()
    {
        var row = new PropertyController_UUID { SelectButton = CreateSelectButton("flag") };
        return BuildRow(row, row.SelectButton, isWide: true);
    }
}
