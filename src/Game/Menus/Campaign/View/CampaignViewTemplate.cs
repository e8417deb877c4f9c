namespace Mirevale.Menus.Campaign.View;

static class CampaignViewTemplate
{
    /// <summary>In front of a menu that loads later, which has a camera of its own.</summary>
    const int CameraOrder = 10;

    const int SignsOrder = 1000;

    /// <summary>Half of what the camera sees, and the height of the window in the units of signs.</summary>
    public const float CameraSize = 7, WindowHeight = 720;

    [Template("Campaigns/View")]
    static SceneObject Build()
    {
        var camera = new Camera { Size = CameraSize, Order = CameraOrder, Background = Color.Parse("#5FB08C") };
        var signs = new CampaignWorldUI { Canvas = new() { Kind = CanvasKind.World, Order = SignsOrder, Camera = camera }, Root = UiRect.At(Anchor.Center, default) };
        var view = new CampaignView
        {
            Camera = new() { Camera = camera, Signs = signs },
            WorldUI = signs,
            UI = CampaignUI.Build(),
            Music = LocationMusic.Build("Map", "danger"),
        };
        view.Root = new("root", active: false)
        {
            new SceneObject("eye") { camera, view.Camera },
            new SceneObject("signs", scale: new(2 * CameraSize / WindowHeight)) { signs.Root, signs.Canvas, signs },
            view.Music.Object,
        };
        view.Music.Object.Active = true;
        return new("CampaignView") { view, view.Root, view.UI.Object };
    }
}
