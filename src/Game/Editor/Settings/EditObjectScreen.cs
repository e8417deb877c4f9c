using Mirevale.Editor.Properties;
using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Settings;

public class EditObjectScreen : UIContainer<EditObjectScreenData>
{
    public MButton CloseButton;
    public Label TitleText;
    public SceneObject Container;

    readonly List<PropertyController> _rows = [];

    public override void Init()
    {
        HideOnBackgroundClick = true;
        CloseButton.OnClickEvent += Hide;
    }

    public override void OnShow()
    {
        TitleText.Text = Data.Title;
        foreach (Property property in FieldProperties.CreateAll(Data.Target))
        {
            PropertyController row = PropertyController.Create(property, Container);
            row.Draw([property]);
            property.OnEdit += (_, stage) => UpdateVisibleRows(stage);
            _rows.Add(row);
        }
        UpdateVisibleRows(EditStage.End);
    }

    public override void OnHide() => Data.OnHide?.Invoke();

    /// <summary>Updates which rows are visible after an edit, because some settings depend on others.</summary>
    void UpdateVisibleRows(EditStage stage)
    {
        if (stage == EditStage.End)
            _rows.ForEach(static row => row.Object.Active = row.IsShown);
    }

    [Screen(typeof(EditObjectScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new EditObjectScreen { Layer = 1 };
        return UiKit.Window(screen, new Vector2(560, 600), screen.TitleText = UiKit.Title(), screen.CloseButton = UiKit.CloseButton(), screen.Container = UiKit.List());
    }
}
