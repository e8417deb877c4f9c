namespace Mirevale.Gameplay.View;

/// <summary>The camera of the running level.</summary>
[NotBuilt]
public class CameraFollow : Singleton<CameraFollow>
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
