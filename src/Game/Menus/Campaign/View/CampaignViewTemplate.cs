namespace Mirevale.Menus.Campaign.View;

static class CampaignViewTemplate
{
    const int CameraOrder = 10;   // in front of the menu's camera, even if the menu loads later
    const int SignsSortingOrder = 1000;
    public const float CameraSize = 7,   // half the view height, in metres
        WindowHeight = 720;   // the view height in pixels of the signs' sprites

    [Template("Campaigns/View")]
    static SceneObject Build()
    {
        var camera = new Camera { Size = CameraSize, Order = CameraOrder, Background = Color.Parse("#5FB08C") };
        var signs = new CampaignWorldUI { Canvas = new() { Kind = CanvasKind.World, Order = SignsSortingOrder, Camera = camera }, Root = UiRect.At(Anchor.Center, default) };
        var view = new CampaignView
        {
            Camera = new() { Camera = camera, Signs = signs },
            WorldUI = signs,
            UI = CampaignUI.Build(),
            Music = ScreenMusic.Create("Map", "danger"),
        };
        view.Root = new("root", active: false)
        {
            new SceneObject("camera") { camera, view.Camera },
            new SceneObject("signs", scale: new(2 * CameraSize / WindowHeight)) { signs.Root, signs.Canvas, signs },
            view.Music.Object,
        };
        view.Music.Object.Active = true;
        return new("CampaignView") { view, view.Root, view.UI.Object };
    }
}
