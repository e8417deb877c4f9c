using Mirevale.Stick.Core;

namespace Mirevale.Gameplay.View;

/// <summary>The camera of the running level.</summary>
[NotBuilt]
public class CameraFollow : Singleton<CameraFollow>
{
    /// <summary>Half the height that it eases to.</summary>
    public float targetCamSize;

    public void Enable(bool enable)
    {
    }

    public void SetPosition(Vector2 position)
    {
    }

    /// <summary>Builds the backdrop anew, and is at its target at once.</summary>
    public void OnLevelLoaded()
    {
    }

    /// <summary>Plays the level's own looks around.</summary>
    public void OnStartRunning()
    {
    }

    /// <summary>One at a time; another meanwhile is dropped.</summary>
    public void TempFollow(TempFollowSettings settings)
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
