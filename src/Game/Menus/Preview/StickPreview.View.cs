using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Weapons;

namespace Mirevale.Menus.Preview;

/// <summary>Handles the camera. All bounds are relative to the ground below the figure.</summary>
public partial class StickPreview
{
    const float ViewSpeed = 10;   // fraction of the remaining distance per second
    const float PortraitBottom = 1.32f, MinPortraitHeight = 1.28f, PortraitMargin = 0.12f;   // metres

    public CameraFitScreenAreaToWorld? CameraFit;   // null if the scene's own camera shows the figure
    public UiRect? ScreenArea;   // the part of the window that shows the figure; null for all of it
    public Camera? ScreenshotCamera;   // always disabled, because it only renders single images
    public Box StickmanCameraFitBounds;   // leaves room for a hat

    static readonly Box HopBounds = new(new(-1.3f, 0), new(1.3f, 3.4f));   // leaves room for somersaults
    static readonly Box RiderBounds = new(new(-1.25f, 0), new(0.95f, 2.75f));   // leaves room to lean back while wearing a gadget

    readonly List<Camera> _hiddenCameras = [];

    /// <summary>The bounds of the figure's equipment. Only measured when the equipment changes, because otherwise every movement would make the view shake.</summary>
    Box _weaponBounds, _vehicleBounds, _outfitBounds;
    Box _viewBounds;

    public PreviewMode Mode { get; private set; }

    /// <summary>The body part to zoom in on, or null to show the whole figure.</summary>
    public BodyPartInfo? BodyPartToFollow { get; private set; }

    public void SetBodyPartToFollow(BodyPartInfo? bodyPart) => BodyPartToFollow = bodyPart;

    public void SetPreviewMode(PreviewMode mode) => Mode = mode;

    /// <summary>The figure's height in its outfit, relative to the usual height. Never less than 1.</summary>
    public float HeightRatio => Math.Max(1, _outfitBounds.High.Y / StickmanCameraFitBounds.High.Y);

    public Box GetTargetBounds() => BodyPartToFollow?.ShopPreviewBounds ?? _outfitBounds.Union(Mode switch
    {
        PreviewMode.Weapon => _weaponBounds,
        PreviewMode.Vehicle => _vehicleBounds,
        _ => _hopRoutine == null ? StickmanCameraFitBounds : HopBounds,
    });

    /// <summary>Renders a portrait of the figure's head and shoulders. The caller has to dispose of the texture.</summary>
    public async Task<Texture> RenderPreview(int width, int height)
    {
        List<Visual> visuals = GetOutfitVisuals(includeHidden: false);
        Box visibleBounds = visuals.GetBoundsAbove(PreviewGroup.Position.Y + PortraitBottom).Expanded(PortraitMargin);
        ScreenshotCamera!.Size = Math.Max(MinPortraitHeight, Math.Max(visibleBounds.High.Y - PreviewGroup.Position.Y - PortraitBottom, visibleBounds.Size.X * height / width)) / 2;
        ScreenshotCamera.Object.LocalPosition = new(visibleBounds.Center.X - PreviewGroup.Position.X, PortraitBottom + ScreenshotCamera.Size);
        using var texture = new RenderTexture(width, height);
        ScreenshotCamera.Draw(texture, [.. visuals]);
        return await texture.ReadBack();
    }

    /// <summary>Shows the figure in a texture instead of the window. The caller has to dispose of the texture.</summary>
    public Texture CreatePreviewTexture(int width, int height) => CameraFit!.Camera.Target = new(width, height);

    /// <summary>Hides the figure and stops drawing it to a texture. Does nothing if the figure is already being drawn to a different texture.</summary>
    public void ClearPreviewToImage(Texture? texture)
    {
        if (CameraFit!.Camera.Target != texture)
            return;
        ClearWeapon();
        Enable(false);
        CameraFit.Camera.Target = null;
    }

    /// <summary>Measures the outfit, because some hats are larger than the figure and some outfits include a house on the figure's back.</summary>
    void MeasureOutfit() => _outfitBounds = ToStageBounds(GetOutfitVisuals(includeHidden: true).GetBoundsAbove(PreviewGroup.Position.Y));

    /// <summary>Measures the rider and everything it carries, because some riders lie on their seat or hang over the bonnet.</summary>
    Box MeasureRider() => ToStageBounds(PreviewController.physicsController.GetAllInChildren<Visual>().GetBoundsAbove(PreviewGroup.Position.Y));

    /// <summary>Returns the parts of the figure and its outfit, without weapons and gadgets.</summary>
    /// <param name="includeHidden">Whether to include hidden parts, e.g. clothes while the figure is riding a vehicle.</param>
    List<Visual> GetOutfitVisuals(bool includeHidden)
    {
        var visuals = new List<Visual>();
        Skeleton.GetAllInChildren(visuals, includeHidden);
        visuals.RemoveAll(static visual => visual is Particles || visual.GetInParents<Weapon>() != null || visual.GetInParents<PreviewObject>() != null);
        return visuals;
    }

    /// <summary>Converts bounds from world space and extends them down to the ground.</summary>
    Box ToStageBounds(Box bounds) => new(new(bounds.Low.X - PreviewGroup.Position.X, 0), bounds.High - PreviewGroup.Position);

    void UpdateView()
    {
        if (CameraFit == null)
            return;
        if (ScreenArea.Exists())
        {
            Box area = ScreenArea.Rect;
            (CameraFit.ScreenMinAnchor, CameraFit.ScreenMaxAnchor) = (ScreenArea.Object.ToWorld(area.Low) / App.Size, ScreenArea.Object.ToWorld(area.High) / App.Size);
        }
        Box target = GetTargetBounds();
        float fraction = Math.Clamp(ViewSpeed * Clock.RealDelta, 0, 1);
        CameraFit.SecondAxisAnchor = Vector2.Lerp(CameraFit.SecondAxisAnchor, BodyPartToFollow == null ? Anchor.Bottom : Anchor.Center, fraction);
        SetViewBounds(Box.FromCenter(Vector2.Lerp(_viewBounds.Center, target.Center, fraction), Vector2.Lerp(_viewBounds.Size, target.Size, fraction)));
    }

    void SetViewBounds(Box bounds)
    {
        _viewBounds = bounds;
        CameraFit?.SetBounds(bounds.Center, bounds.Size);
    }

    /// <summary>Disables all other cameras while the figure's own camera fills the window, to save time.</summary>
    void HideOtherCameras(bool hide)
    {
        if (CameraFit is not { Camera.Target: null })
            return;
        if (hide && _hiddenCameras.Count == 0)
        {
            Scenes.All(_hiddenCameras);
            _hiddenCameras.RemoveAll(camera => camera == CameraFit.Camera || !camera.Enabled || camera.Target != null);
        }
        foreach (Camera camera in _hiddenCameras)
            if (camera.Exists())
                camera.Enabled = !hide;
        if (!hide)
            _hiddenCameras.Clear();
    }
}
