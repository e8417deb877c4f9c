namespace Mirevale.Ui.Screens;

public class PopupOption
{
    public string Text = "";
    public Color ButtonColor;
    public Color TextColor = Color.White;
    public Sprite? Icon;
    public Action? OnClick;
    public bool IsInteractable = true;
    public bool CloseOnClick = true;
}
