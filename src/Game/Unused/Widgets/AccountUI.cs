namespace Mirevale.Unused.Widgets;

/// <summary>Who is signed in, in a window that stands ready in its scene.</summary>
public class AccountUI : SimpleWindow
{
    public MButton closeButton;

    /// <summary>Written by whoever opens it.</summary>
    public Label logedInAsText, usernameText;

    public void Init() => closeButton.OnClickEvent += () => Show(false);

    protected override void OnShow(bool show)
    {
        if (show)
            UIMisc.Instance.PlaySwooshSound();
    }
}
