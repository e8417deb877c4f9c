namespace Mirevale.Ui.Screens;

/// <summary>For templates that hold all they show, and only have to be closed.</summary>
public class BasicScreen : UIContainer<BasicScreenData>
{
    public MButton CloseButton;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
    }

    public override void OnHide() => Data.OnCloseEvent?.Invoke();
}
