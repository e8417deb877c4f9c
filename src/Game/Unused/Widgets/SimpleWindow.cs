namespace Mirevale.Unused.Widgets;

/// <summary>A window that can be shown and hidden without the screen system.</summary>
public abstract class SimpleWindow : Component
{
    public UiRect window;
    public Image background;

    public bool isShown { get; private set; }

    public void Show(bool show)
    {
        EngineLog.Info($"Show {show} {isShown}");
        if (isShown == show)
            return;
        isShown = show;
        background.Object.Active = true;
        background.Enabled = show;
        window.Object.Active = show;
        if (show)
        {
            Tween.Complete(window.Object);
            window.Object.PunchScale(new(0.1f), 0.1f, vibrato: 12);
        }
        OnShow(isShown);
    }

    protected override void OnCreated() => isShown = window.Object.Active;

    protected virtual void OnShow(bool show)
    {
    }
}
