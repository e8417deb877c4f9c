using Mirevale.Economy.Products;
using Mirevale.Equipment.Gadgets;
using Mirevale.Equipment.Weapons;

namespace Mirevale.Menus.Preview;

/// <summary>How it is seen. All places are counted from the ground under its feet.</summary>
public partial class StickPreview
{
    /// <summary>The share of the way to a new view that it covers in a second, at its start.</summary>
    const float ViewSpeed = 10;

    /// <summary>In metres: how far above the ground its portrait begins, how high that is at least, and the room above a hat.</summary>
    const float PortraitBottom = 1.32f, MinPortraitHeight = 1.28f, PortraitMargin = 0.12f;

    /// <summary>None for one that the scene's own camera shows.</summary>
    public CameraFitScreenAreaToWorld? CameraFit;

    /// <summary>Where in the window it is seen; everywhere if none is set.</summary>
    public UiRect? ScreenArea;

    /// <summary>Always off: it takes single pictures.</summary>
    public Camera? ScreenshotCamera;

    /// <summary>Room for the figure with any hat.</summary>
    public Box StickmanCameraFitBounds;

    /// <summary>Room to turn round in the air.</summary>
    static readonly Box HopBounds = new(new(-1.3f, 0), new(1.3f, 3.4f));

    /// <summary>Room to lean back, with a gadget on its back.</summary>
    static readonly Box RiderBounds = new(new(-1.25f, 0), new(0.95f, 2.75f));

    readonly List<Camera> _hiddenCameras = [];

    /// <summary>Measured when they were taken: what turns or breathes would shake the view.</summary>
    Box _weaponBounds, _vehicleBounds, _outfitBounds;
    Box _viewBounds;

    public PreviewMode Mode { get; private set; }

    /// <summary>Seen alone; null for the whole figure.</summary>
    public BodyPartInfo? BodyPartToFollow { get; private set; }

    public void SetBodyPartToFollow(BodyPartInfo? part) => BodyPartToFollow = part;

    public void SetPreviewMode(PreviewMode mode) => Mode = mode;

    /// <summary>More than 1 for who towers above the others in what it wears.</summary>
    public float HeightRatio => Math.Max(1, _outfitBounds.High.Y / StickmanCameraFitBounds.High.Y);

    public Box GetTargetBounds() => BodyPartToFollow?.ShopPreviewBounds ?? _outfitBounds.Union(Mode switch
    {
        PreviewMode.Weapon => _weaponBounds,
        PreviewMode.Vehicle => _vehicleBounds,
        _ => _hopRoutine == null ? StickmanCameraFitBounds : HopBounds,
    });

    /// <summary>A picture of its head and shoulders, of so many pixels. Whoever gets it disposes it.</summary>
    public async Task<Texture> RenderPreview(int width, int height)
    {
        List<Visual> visuals = GetOutfitVisuals(hidden: false);
        Box seen = visuals.GetBoundsAbove(PreviewGroup.Position.Y + PortraitBottom).Expanded(PortraitMargin);
        ScreenshotCamera!.Size = Math.Max(MinPortraitHeight, Math.Max(seen.High.Y - PreviewGroup.Position.Y - PortraitBottom, seen.Size.X * height / width)) / 2;
        ScreenshotCamera.Object.LocalPosition = new(seen.Center.X - PreviewGroup.Position.X, PortraitBottom + ScreenshotCamera.Size);
        using var picture = new TargetTexture(width, height);
        ScreenshotCamera.Draw(picture, [.. visuals]);
        return await picture.ReadBack();
    }

    /// <summary>It is shown there from now on, instead of in the window. Whoever gets the picture disposes it.</summary>
    public Texture CreatePreviewTexture(int width, int height) => CameraFit!.Camera.Target = new(width, height);

    /// <summary>It rests, unless it is shown in another picture by now.</summary>
    public void ClearPreviewToImage(Texture? picture)
    {
        if (CameraFit!.Camera.Target != picture)
            return;
        ClearWeapon();
        Enable(false);
        CameraFit.Camera.Target = null;
    }

    /// <summary>Some hats are larger than the figure, and some carry a house on their back.</summary>
    void MeasureOutfit() => _outfitBounds = ToStageBounds(GetOutfitVisuals(hidden: true).GetBoundsAbove(PreviewGroup.Position.Y));

    /// <summary>With what it carries: some lie on their seats, or hang over the bonnet.</summary>
    Box MeasureRider() => ToStageBounds(PreviewController.physicsController.GetAllInChildren<Visual>().GetBoundsAbove(PreviewGroup.Position.Y));

    /// <summary>Without what it carries.</summary>
    /// <param name="hidden">Also while it isn't shown: it changes behind the shop, too.</param>
    List<Visual> GetOutfitVisuals(bool hidden)
    {
        var visuals = new List<Visual>();
        Skeleton.GetAllInChildren(visuals, hidden);
        visuals.RemoveAll(static part => part is Particles || part.GetInParents<Weapon>() != null || part.GetInParents<PreviewObject>() != null);
        return visuals;
    }

    /// <summary>That place, down to the ground.</summary>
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

    /// <summary>The window shows one picture: what other cameras would draw below it is drawn for nobody.</summary>
    void EnableCamera(bool enable)
    {
        if (CameraFit is not { Camera.Target: null })
            return;
        if (enable && _hiddenCameras.Count == 0)
        {
            Scenes.All(_hiddenCameras);
            _hiddenCameras.RemoveAll(camera => camera == CameraFit.Camera || !camera.Enabled || camera.Target != null);
        }
        foreach (Camera camera in _hiddenCameras)
            if (camera.Exists())
                camera.Enabled = !enable;
        if (!enable)
            _hiddenCameras.Clear();
    }
}
