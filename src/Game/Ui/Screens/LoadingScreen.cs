namespace Mirevale.Ui.Screens;

/// <summary>Covers the window while the game starts and while scenes change.</summary>
public class LoadingScreen : Component
{
    public static LoadingScreen Inst;

    public UiGroup RootGroup;
    public UiRect ProgressbarFillT;
    public Label? ProgressbarText;

    /// <summary>Covers all the rest.</summary>
    public Image Picture;

    protected override void OnCreated() => Object.MakePersistent();

    public Task Show(bool show)
    {
        RootGroup.Object.Active = show;
        Picture.Object.Active &= show;
        return Task.CompletedTask;
    }

    /// <summary>For a scene that the player sees already: until it is there, its picture stands in for it.</summary>
    public void Show(Sprite picture)
    {
        Picture.Sprite = picture;
        Picture.Object.Active = true;
        Show(true);
    }

    /// <summary>The share of the bar that is full, 0 to 1.</summary>
    public void Set(float percent, string text)
    {
        ProgressbarText?.Text = text;
        ProgressbarFillT.AnchorHigh = new Vector2(percent, 1);
        ProgressbarFillT.OffsetHigh = Vector2.Zero;
    }

    /// <summary>Nothing can be played any more: a person reads why, a run without a window ends.</summary>
    public static void ShowFailure(string error)
    {
        if (!Inst.Exists())
            Inst = Assets.Get<Template>("Management/LoadingScreen")!.Create<LoadingScreen>();
        Inst.Show(true);
        Inst.Picture.Object.Active = false;
        Inst.Set(0, error);
        if (Loop.Host is HeadlessHost)
            App.Quit(1);
    }
}
