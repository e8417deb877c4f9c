namespace Mirevale.Ui.Screens.Selection;

public class BasicOptionButton : SelectionOptionButton
{
    public string TemplateId = "";
    public Image IconImage;
    public Label NameText;
    public SceneObject SelectedGroup;

    public override Type OptionType => typeof(BasicOption);

    public override void Select(bool select) => SelectedGroup.Active = select;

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
    static SceneObject Template()
    {
        var option = new BasicOptionButton { GridLayoutArgs = { Aspect = 0.7f } };
        option.Button = Make.CardButton(option, option.SelectedGroup = Make.Chosen(), option.IconImage = Make.Picture(72), option.NameText = Make.Line().Centered());
        return option.Object;
    }
}
