namespace Mirevale.Gameplay.View;

[NotBuilt]
public class CameraFollow : Component
{
    public void Enable(bool enable)
    {
    }

    public void ResetCamera()
    {
    }

    public void RandomizeParalax()
    {
    }

    public void StopTempFollow()
    {
    }
}
