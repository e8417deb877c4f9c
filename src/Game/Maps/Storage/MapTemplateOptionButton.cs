using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Maps.Storage;

public class MapTemplateOptionButton : CardOptionButton
{
    public override Type OptionType => typeof(MapTemplateData);

    protected override void OnDraw()
    {
        MapController? map = ((MapTemplateData)Option).Map;
        NameText.Text = MFormat.Localize(map == null ? "Map.Template.Empty" : $"MapTemplate.{map.Model.Name}");
        IconImage.Texture = map == null ? MapManager.DefaultMapIcon : map.Icon.Texture;
    }

    [Template(SelectionScreen.ButtonsFolder + "/MapTemplate")]
    static SceneObject BuildButton() => Build(new MapTemplateOptionButton(), aspect: 0.7f, UiKit.CoverImage());
}
