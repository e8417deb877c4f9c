namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>Shows a picture as large as the window allows. Any click closes it.</summary>
public class ViewImageScreen : UIContainer<ViewImageScreenData>
{
    public Image Picture;

    /// <summary>Lets the player click a picture to see it full size.</summary>
    public static void OpenOnClick(Image picture)
    {
        var listener = new UIEventListener();
        listener.OnPointerClickEvent += () =>
        {
            if ((picture.Texture ?? picture.Sprite?.Texture) is { } shown)
                ScreenManager.inst.Create(new ViewImageScreenData(shown));
        };
        picture.CatchesPointer = true;
        picture.Object.Add(listener);
    }

    public override void Init() => HideOnBackgroundClick = true;

    public override void OnShow() => Picture.Texture = Data.Picture;

    public override void OnHide()
    {
    }

    [Screen(typeof(ViewImageScreenData))]
    static SceneObject Screen()
    {
        var screen = new ViewImageScreen { Layer = 2 };
        return UiKit.Showcase(screen, screen.Picture = new() { KeepsAspect = true, CatchesPointer = false });
    }
}
