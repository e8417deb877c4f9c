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
    const float Collar = 1.32f, LeastPortrait = 1.28f, PortraitMargin = 0.12f;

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
    Box _weaponBounds, _vehicleBounds, _outfit;
    Box _seen;

    public PreviewMode Mode { get; private set; }

    /// <summary>Seen alone; null for the whole figure.</summary>
    public BodyPartInfo? BodyPartToFollow { get; private set; }

    public void SetBodyPartToFollow(BodyPartInfo? part) => BodyPartToFollow = part;

    public void SetPreviewMode(PreviewMode mode) => Mode = mode;

    /// <summary>More than 1 for who towers above the others in what it wears.</summary>
    public float Tallness => Math.Max(1, _outfit.High.Y / StickmanCameraFitBounds.High.Y);

    public Box GetTargetBounds() => BodyPartToFollow?.ShopPreviewBounds ?? _outfit.Union(Mode switch
    {
        PreviewMode.Weapon => _weaponBounds,
        PreviewMode.Vehicle => _vehicleBounds,
        _ => _hops == null ? StickmanCameraFitBounds : HopBounds,
    });

    /// <summary>A picture of its head and shoulders, of so many pixels. Whoever gets it disposes it.</summary>
    public async Task<Texture> RenderPreview(int width, int height)
    {
        List<Visual> clothes = Clothes(hidden: false);
        Box seen = clothes.SeenAbove(PreviewGroup.Position.Y + Collar).Expanded(PortraitMargin);
        ScreenshotCamera!.Size = Math.Max(LeastPortrait, Math.Max(seen.High.Y - PreviewGroup.Position.Y - Collar, seen.Size.X * height / width)) / 2;
        ScreenshotCamera.Object.LocalPosition = new(seen.Center.X - PreviewGroup.Position.X, Collar + ScreenshotCamera.Size);
        using var picture = new TargetTexture(width, height);
        ScreenshotCamera.Draw(picture, [.. clothes]);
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
    void MeasureOutfit() => _outfit = FromGround(Clothes(hidden: true).SeenAbove(PreviewGroup.Position.Y));

    /// <summary>With what it carries: some lie on their seats, or hang over the bonnet.</summary>
    Box MeasureRider() => FromGround(PreviewController.physicsController.GetAllInChildren<Visual>().SeenAbove(PreviewGroup.Position.Y));

    /// <summary>Without what it carries.</summary>
    /// <param name="hidden">Also while it isn't shown: it changes behind the shop, too.</param>
    List<Visual> Clothes(bool hidden)
    {
        var clothes = new List<Visual>();
        Skeleton.GetAllInChildren(clothes, hidden);
        clothes.RemoveAll(static part => part is Particles || part.GetInParents<Weapon>() != null || part.GetInParents<PreviewObject>() != null);
        return clothes;
    }

    /// <summary>That place, down to the ground.</summary>
    Box FromGround(Box place) => new(new(place.Low.X - PreviewGroup.Position.X, 0), place.High - PreviewGroup.Position);

    void Glide()
    {
        if (CameraFit == null)
            return;
        if (ScreenArea.Exists())
        {
            Box area = ScreenArea.Rect;
            (CameraFit.ScreenMinAnchor, CameraFit.ScreenMaxAnchor) = (ScreenArea.Object.ToWorld(area.Low) / App.Size, ScreenArea.Object.ToWorld(area.High) / App.Size);
        }
        Box target = GetTargetBounds();
        float share = Math.Clamp(ViewSpeed * Clock.RealDelta, 0, 1);
        CameraFit.SecondAxisAnchor = Vector2.Lerp(CameraFit.SecondAxisAnchor, BodyPartToFollow == null ? Anchor.Bottom : Anchor.Center, share);
        Show(Box.FromCenter(Vector2.Lerp(_seen.Center, target.Center, share), Vector2.Lerp(_seen.Size, target.Size, share)));
    }

    void Show(Box place)
    {
        _seen = place;
        CameraFit?.SetBounds(place.Center, place.Size);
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
