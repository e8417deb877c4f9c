namespace Mirevale.Ui.Screens;

/// <summary>A picture as large as the window allows. Any click closes it.</summary>
public class ViewImageScreen : UIContainer<ViewImageScreenData>
{
    public Image Picture;

    public override void Init() => HideOnBackgroundClick = true;

    public override void OnShow() => Picture.Texture = Data.Picture;

    public override void OnHide()
    {
    }

    [Screen(typeof(ViewImageScreenData))]
    static SceneObject Screen()
    {
        var screen = new ViewImageScreen { Layer = 2 };
        return Make.Showcase(screen, screen.Picture = new() { KeepsShape = true, CatchesPointer = false });
    }
}
