using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Menus.Settings;

public class LanguageOptionButton : CardOptionButton
{
    public override Type OptionType => typeof(LanguageInfo);

    protected override void OnDraw()
    {
        if (Option is not LanguageInfo language)
            return;
        NameText.Text = MFormat.LanguageName(language.LanguageCode);
        IconImage.Sprite = language.Icon;
    }

    [Template(SelectionScreen.ButtonsFolder + "/Language")]
    static SceneObject Template() => Build(new LanguageOptionButton { GridLayoutArgs = { PortraitCount = 2 } }, aspect: 0.6f);
}
