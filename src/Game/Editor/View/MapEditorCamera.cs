using Mirevale.Gameplay.View;

namespace Mirevale.Editor.View;

/// <summary>The editor's view of the map. It is that of the game, with its backdrop, led by hand.</summary>
public class MapEditorCamera : Component
{
    const float FirstSize = 9;

    public PanAndZoom PanAndZoom;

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
        Camera.Size = FirstSize;
        View.RandomizeParalax();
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
}
