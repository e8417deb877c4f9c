using Mirevale.Gameplay.Worlds;
using Mirevale.Menus.Main;

namespace Mirevale.Menus.Preview;

static class PreviewTemplates
{
    internal const float HipHeight = 0.915f;   // metres from the ground to the hip
    const float VehicleDrop = 0.25f;   // metres; vehicles drop in and bounce on their suspension

    static readonly Vector2 StagePosition = new(0, -400);   // far below everything else in the scene

    [Template(StickPreviewManager.Folder + "shop")]
    static SceneObject BuildShopFigure()
    {
        StickPreview preview = CreateFigureInLandscape(StagePosition);
        preview.ScreenshotCamera = new() { Enabled = false, Size = 0.66f, Background = Color.Parse("#7768BC") };
        preview.PreviewGroup.Add(new SceneObject("portrait", position: new(0.05f, 2)) { preview.ScreenshotCamera });
        return preview.Object;
    }

    /// <summary>Creates the figure on a player's profile.</summary>
    [Template(StickPreviewManager.Folder + "profile")]
    static SceneObject BuildProfileFigure()
    {
        StickPreview preview = CreateFigureInLandscape(StagePosition + new Vector2(100, 0));
        (preview.CameraFit!.ScreenMinAnchor, preview.CameraFit.ScreenMaxAnchor) = (new(0.06f, 0.18f), new(0.94f, 0.9f));
        preview.SetPreviewMode(PreviewMode.Weapon);
        return preview.Object;
    }

    /// <summary>Creates the cheering winner of a campaign, in front of a jungle.</summary>
    [Template(StickPreviewManager.Folder + "winner")]
    static SceneObject BuildWinner()
    {
        StickPreview preview = CreateFigureInLandscape(StagePosition, WorldType.Jungle);
        (preview.IdleClip, preview.CameraFit!.Camera.Order) = ("cheer", 20);
        return preview.Object;
    }

    /// <summary>Creates a figure in a landscape, with its own camera.</summary>
    static StickPreview CreateFigureInLandscape(Vector2 position, WorldType world = WorldType.Default)
    {
        StickPreview preview = CreateFigure();
        SceneObject stage = preview.PreviewGroup;
        stage.LocalPosition = position;
        preview.CameraFit = new() { Camera = new() { Order = 1 }, Target = stage, SecondAxisAnchor = Anchor.Bottom };
        stage.Add(new SceneObject("view") { preview.CameraFit.Camera, preview.CameraFit });
        stage.Add(MenuBackdrop.CreateScenery(world));
        stage.Add(new SceneObject("floor", layer: "ground") { new Collider(Shape.Box(40, 1, new(0, -0.5f))) });
        return preview;
    }

    /// <summary>Creates a figure for images in the UI.</summary>
    [Template(StickPreviewManager.Folder + "image")]
    static SceneObject BuildImageFigure()
    {
        StickPreview preview = CreateFigure();
        SceneObject stage = preview.PreviewGroup;
        stage.LocalPosition = StagePosition;
        preview.ScreenshotCamera = new() { Enabled = false };
        stage.Add(new SceneObject("camera") { preview.ScreenshotCamera });
        stage.Add(MenuBackdrop.CreateScenery());
        return preview.Object;
    }

    /// <summary>Creates the main menu's figure, with one foot on the box. It has no camera of its own.</summary>
    internal static StickPreview CreateMenuFigure()
    {
        StickPreview preview = CreateFigure();
        (preview.IdleClip, preview.CarryingAngle) = ("menu_idle", 45);
        return preview;
    }

    static StickPreview CreateFigure()
    {
        SceneObject figure = FigureTemplate.BuildFigure();
        figure.LocalPosition = new(0, HipHeight);
        var controller = figure.Get<SController>()!;
        var preview = new StickPreview
        {
            PreviewController = controller,
            WeaponIK = new() { controller = controller },
            CarriedWeapon = new() { controller = controller },
            Gadgets = new() { controller = controller },
            VehicleSpawnPoint = new("vehicle", position: new(0, VehicleDrop)),
            StickmanCameraFitBounds = new(new(-0.95f, 0), new(0.95f, 2.75f)),
        };
        figure.Add(preview.WeaponIK);
        figure.Add(preview.CarriedWeapon);
        figure.Add(preview.Gadgets);
        preview.PreviewGroup = new("stage", active: false) { figure, preview.VehicleSpawnPoint };
        _ = new SceneObject("preview") { preview, preview.PreviewGroup };
        return preview;
    }
}
