namespace Mirevale.Ui.Screens;

/// <summary>A screen with fixed content and a close button.</summary>
public class BasicScreen : UIContainer<BasicScreenData>
{
    public MButton CloseButton;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
    }

    public override void OnHide() => Data.OnCloseEvent?.Invoke();
}
