using Mirevale.Economy.Products;
using Mirevale.Maps.Properties;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Editor.Properties.Rows;

/// <summary>Lets the player choose up to two stunts. The game has no buttons for more.</summary>
public class PropertyController_Stunts : PropertyController<List<string>, PropertyStunts>
{
    const int MaxStunts = 2;

    public MButton SelectButton;

    static IEnumerable<StuntInfoSO> Stunts => Game.contentManager.StuntInfos.Where(static stunt => stunt.CanBeUsedInMapEditor);

    public override void Refresh() =>
        SelectButton.Text!.Text = First.Value.Count == 0 ? MFormat.Localize("no_stunts") : string.Join(", ", Stunts.Where(stunt => First.Value.Contains(stunt.StuntName)).Select(static stunt => MFormat.Localize(stunt.ProductNameLKey)));

    protected override void OnCreated() => SelectButton.OnClickEvent += () =>
    {
        List<BasicOption> options = [.. Stunts.Select(static stunt => new BasicOption { Id = stunt.StuntName, Icon = stunt.Icon, LocalizedName = MFormat.Localize(stunt.ProductNameLKey) })];
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = LabelText.Text,
            Options = [.. options],
            DefaultOptions = [.. options.Where(option => First.Value.Contains(option.Id))],
            MaxSelected = MaxStunts,
            OnConfirmEvent = chosen => Edit(_ => [.. chosen.Cast<BasicOption>().Select(static option => option.Id)]),
        });
    };

    [Template("Prefabs/UI/MapEditor/PropertyControllers/Stunts")]
    static SceneObject Build()
    {
        var row = new PropertyController_Stunts { SelectButton = CreateSelectButton() };
        return BuildRow(row, row.SelectButton, isWide: true);
    }
}
