namespace Mirevale.Unused.Widgets;

/// <summary>A window that shows who is signed in.</summary>
public class AccountUI : SimpleWindow
{
    public MButton closeButton;
    public Label logedInAsText, usernameText;   // set by the caller

    public void Init() => closeButton.OnClickEvent += () => Show(false);

    protected override void OnShow(bool show)
    {
        if (show)
            UIMisc.Instance.PlaySwooshSound();
    }
}
