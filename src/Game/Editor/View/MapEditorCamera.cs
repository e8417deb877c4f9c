using Mirevale.Gameplay.Cameras;

namespace Mirevale.Editor.View;

/// <summary>Lets the player control the camera in the map editor.</summary>
public class MapEditorCamera : Component
{
    const float InitialSize = 9;   // metres, half the view height

    public PanAndZoom PanAndZoom;

    /// <summary>Shows the objects the player can pick, in colour, on top of the grey view.</summary>
    public Image MaskImage;

    Visual[]? _coloredVisuals;
    RenderTexture? _mask;

    static CameraFollow View => CameraFollow.inst!;

    public Camera Camera => View.cam;

    public float Size => Camera.Size;

    public Vector2 Position => Camera.Object.Position;

    /// <summary>Half the view height in metres, when fully zoomed in (X) and fully zoomed out (Y).</summary>
    public Vector2 CameraMinMaxSize => new(PanAndZoom.CameraMinSize, PanAndZoom.CameraMaxSize);

    public void Init()
    {
        View.StopTempFollow();
        View.target = null;
        Camera.Size = InitialSize;
        View.RandomizeParalax();
    }

    /// <summary>Turns everything grey except these visuals. Pass null to restore all colours.</summary>
    public void EnableMask(IEnumerable<Visual>? coloredVisuals)
    {
        _coloredVisuals = coloredVisuals?.ToArray();
        Camera.Effect = coloredVisuals == null ? null : Assets.Get<Shader>("FX/Grey");
        MaskImage.Enabled = coloredVisuals != null;
    }

    /// <summary>Pans and zooms the view. Only called when no tool is in use.</summary>
    public void Tick() => PanAndZoom.Tick(Camera);

    public Vector2 ScreenToWorld(Vector2 screenPosition) => Camera.ToWorld(screenPosition);

    public void Teleport(Vector2 position) => View.SetPosition(position);

    public void Write(TagCompound compound)
    {
        compound.SetVector2("Pos", Position);
        compound.SetFloat("CameraSize", Size);
    }

    /// <summary>Restores the camera's position and zoom. In new maps, the camera starts at the origin.</summary>
    public void Read(TagCompound compound)
    {
        Teleport(compound.GetVector2("Pos"));
        Camera.Size = Math.Clamp(compound.GetFloat("CameraSize", Size), CameraMinMaxSize.X, CameraMinMaxSize.Y);
    }

    protected override void OnLateFrame()
    {
        if (_coloredVisuals == null)
            return;
        if (_mask == null || new Vector2(_mask.Width, _mask.Height) != App.Size)
        {
            _mask?.Dispose();
            MaskImage.Texture = _mask = new((int)App.Size.X, (int)App.Size.Y);
        }
        (Shader? effect, Color background) = (Camera.Effect, Camera.Background);
        (Camera.Effect, Camera.Background) = (null, Color.Clear);
        Camera.Draw(_mask, [.. _coloredVisuals.Where(static visual => visual.Exists())]);
        (Camera.Effect, Camera.Background) = (effect, background);
    }

    protected override void OnDestroyed()
    {
        if (_coloredVisuals != null && CameraFollow.hasInstanceSafe)
            EnableMask(null);
        _mask?.Dispose();
    }
}
