namespace Mirevale.Ui.Screens.Dialogs;

/// <summary>Shows an image as large as the window allows. Any click closes it.</summary>
public class ViewImageScreen : UIContainer<ViewImageScreenData>
{
    public Image Picture;

    /// <summary>Lets the player click an image to see it full size.</summary>
    public static void OpenOnClick(Image image)
    {
        var listener = new UIEventListener();
        listener.OnPointerClickEvent += () =>
        {
            if ((image.Texture ?? image.Sprite?.Texture) is { } shown)
                ScreenManager.inst.Create(new ViewImageScreenData(shown));
        };
        image.CatchesPointer = true;
        image.Object.Add(listener);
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
