using Mirevale.Data.Content;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Menus.Settings;

public class LanguageOptionButton : SelectionOptionButton
{
    public Image IconImage;
    public Label NameText;
    public SceneObject SelectedGroup;

    public override Type OptionType => typeof(LanguageInfo);

    public override void Select(bool select) => SelectedGroup.Active = select;

    protected override void OnDraw()
    {
        if (Option is not LanguageInfo language)
            return;
        NameText.Text = MFormat.LanguageName(language.LanguageCode);
        IconImage.Sprite = language.Icon;
    }

    [Template("Prefabs/UI/SelectionScreen_OptionButtons/Language")]
    static SceneObject Template()
    {
        var option = new LanguageOptionButton { GridLayoutArgs = { Aspect = 0.6f } };
        option.Button = Make.CardButton(option, option.SelectedGroup = Make.Chosen(), option.IconImage = Make.Picture(72), option.NameText = Make.Line().Centered());
        return option.Object;
    }
}
