namespace Mirevale.Ui.Screens;

/// <summary>Covers the window while the game starts or changes scenes.</summary>
public class LoadingScreen : Component
{
    public static LoadingScreen Inst;

    public UiGroup RootGroup;
    public UiRect ProgressbarFillT;
    public Label? ProgressbarText;
    public Image Preview;   // an image of the next scene that covers the rest of the loading screen

    protected override void OnCreated() => Object.MakePersistent();

    public Task Show(bool show)
    {
        RootGroup.Object.Active = show;
        Preview.Object.Active &= show;
        return Task.CompletedTask;
    }

    /// <summary>Shows an image of the next scene until the scene has loaded.</summary>
    public void Show(Sprite preview)
    {
        Preview.Sprite = preview;
        Preview.Object.Active = true;
        Show(true);
    }

    /// <summary>Sets the progress, from 0 to 1, and the text below the bar.</summary>
    public void Set(float percent, string text)
    {
        ProgressbarText?.Text = text;
        ProgressbarFillT.AnchorHigh = new Vector2(percent, 1);
        ProgressbarFillT.OffsetHigh = Vector2.Zero;
    }

    /// <summary>Shows a fatal error, or quits if there is no window to show it in.</summary>
    public static void ShowFailure(string error)
    {
        if (!Inst.Exists())
            Inst = Assets.Get<Template>("Management/LoadingScreen")!.Create<LoadingScreen>();
        Inst.Show(true);
        Inst.Preview.Object.Active = false;
        Inst.Set(0, error);
        if (Loop.Host is HeadlessHost)
            App.Quit(1);
    }
}
