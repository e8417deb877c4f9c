namespace Mirevale.Editor.View;

/// <summary>The editor's view of the map.</summary>
public class MapEditorCamera : Component
{
    public Camera Camera;

    public float Size => Camera.Size;

    /// <summary>The closest and the widest view.</summary>
    public Vector2 CameraMinMaxSize => new(3, 25);

    public void Init()
    {
    }

    /// <summary>While no tool is busy.</summary>
    public void Tick()
    {
    }

    public Vector2 ScreenToWorld(Vector2 screen) => Camera.ToWorld(screen);

    public void Teleport(Vector2 to) => Object.Position = to;

    public void Write(TagCompound compound)
    {
        compound.SetVector2("Pos", Object.Position);
        compound.SetFloat("CameraSize", Size);
    }

    /// <summary>A new map opens at its middle.</summary>
    public void Read(TagCompound compound)
    {
        Object.Position = compound.GetVector2("Pos");
        Camera.Size = Math.Clamp(compound.GetFloat("CameraSize", Size), CameraMinMaxSize.X, CameraMinMaxSize.Y);
    }
}
