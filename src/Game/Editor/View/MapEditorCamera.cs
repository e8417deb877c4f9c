using Mirevale.Gameplay.Cameras;

namespace Mirevale.Editor.View;

/// <summary>The editor's view of the map. It is that of the game, with its backdrop, led by hand.</summary>
public class MapEditorCamera : Component
{
    const float InitialSize = 9;

    public PanAndZoom PanAndZoom;

    /// <summary>Shows them in colour over the grey picture.</summary>
    public Image MaskImage;

    Visual[]? _colored;
    TargetTexture? _mask;

    static CameraFollow View => CameraFollow.inst!;

    public Camera Camera => View.cam;

    public float Size => Camera.Size;

    public Vector2 Position => Camera.Object.Position;

    /// <summary>Half the height of the closest and the widest view.</summary>
    public Vector2 CameraMinMaxSize => new(PanAndZoom.CameraMinSize, PanAndZoom.CameraMaxSize);

    public void Init()
    {
        View.StopTempFollow();
        View.target = null;
        Camera.Size = InitialSize;
        View.RandomizeParalax();
    }

    /// <summary>Everything but these turns grey; null turns all back.</summary>
    public void EnableMask(IEnumerable<Visual>? colored)
    {
        _colored = colored?.ToArray();
        Camera.Effect = colored == null ? null : Assets.Get<Shader>("FX/Grey");
        MaskImage.Enabled = colored != null;
    }

    /// <summary>While no tool is busy.</summary>
    public void Tick() => PanAndZoom.Tick(Camera);

    public Vector2 ScreenToWorld(Vector2 screen) => Camera.ToWorld(screen);

    public void Teleport(Vector2 to) => View.SetPosition(to);

    public void Write(TagCompound compound)
    {
        compound.SetVector2("Pos", Position);
        compound.SetFloat("CameraSize", Size);
    }

    /// <summary>A new map opens at its middle.</summary>
    public void Read(TagCompound compound)
    {
        Teleport(compound.GetVector2("Pos"));
        Camera.Size = Math.Clamp(compound.GetFloat("CameraSize", Size), CameraMinMaxSize.X, CameraMinMaxSize.Y);
    }

    protected override void OnLateFrame()
    {
        if (_colored == null)
            return;
        if (_mask == null || new Vector2(_mask.Width, _mask.Height) != App.Size)
        {
            _mask?.Dispose();
            MaskImage.Texture = _mask = new((int)App.Size.X, (int)App.Size.Y);
        }
        (Shader? effect, Color background) = (Camera.Effect, Camera.Background);
        (Camera.Effect, Camera.Background) = (null, Color.Clear);
        Camera.Draw(_mask, [.. _colored.Where(static visual => visual.Exists())]);
        (Camera.Effect, Camera.Background) = (effect, background);
    }

    protected override void OnDestroyed()
    {
        if (_colored != null && CameraFollow.hasInstanceSafe)
            EnableMask(null);
        _mask?.Dispose();
    }
}
