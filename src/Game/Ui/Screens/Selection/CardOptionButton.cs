namespace Mirevale.Ui.Screens.Selection;

/// <summary>Shows an option as a card with an image and a name.</summary>
public abstract class CardOptionButton : SelectionOptionButton
{
    public Image IconImage;
    public Label NameText;
    public SceneObject SelectedGroup;

    public override void Select(bool select) => SelectedGroup.Active = select;

    /// <param name="aspect">The card's height divided by its width.</param>
    protected static SceneObject Build(CardOptionButton option, float aspect, Image? image = null)
    {
        option.GridLayoutArgs.Aspect = aspect;
        option.Button = UiKit.CardButton(option, option.SelectedGroup = UiKit.SelectionHighlight(), option.IconImage = image ?? UiKit.Picture(72).Growing(), option.NameText = UiKit.Line().Centered());
        option.NameText.FontSize = 20;
        return option.Object;
    }
}
