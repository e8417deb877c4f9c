using Mirevale.Stick.Core;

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

    /// <summary>Follows a limb from now on. A teleporting camera is there at once.</summary>
    public void TrackSLimbsHolder(ISLimbsHolder holder, bool instantTeleport, string limbName)
    {
    }
}
