namespace Mirevale.Ui.Screens.Selection;

public class BasicOptionButton : CardOptionButton
{
    public string TemplateId = "";

    public override Type OptionType => typeof(BasicOption);

    protected override void OnDraw()
    {
        if (Option is not BasicOption option)
            return;
        NameText.Text = option.LocalizedName;
        IconImage.Sprite = option.Icon;
        IconImage.Object.Active = option.Icon != null;
        if (option.ButtonBackgroundColor is { } color)
            Button.SetBackgroundColor(color);
    }

    [Template(SelectionScreen.ButtonsFolder + "/Basic")]
    static SceneObject Template() => Build(new BasicOptionButton { GridLayoutArgs = { PortraitCount = 2 } }, aspect: 0.7f);

    [Template(SelectionScreen.ButtonsFolder + "/Word")]
    static SceneObject TextOnlyTemplate() => Build(new BasicOptionButton { TemplateId = "TextOnly" }, aspect: 0.34f);
}
