namespace Mirevale.LevelObjects.Fire;

/// <summary>Burns for a while when it is set on fire.</summary>
public class FlammableComponent : Component
{
    public SceneEvent OnFireStart = new();
    public SceneEvent OnFireStop = new();

    /// <summary>In every frame while it burns, but not in a pause.</summary>
    public SceneEvent OnFireTick = new();

    public bool isOnFire { get; private set; }

    /// <summary>In game time.</summary>
    public double stopBurnTime { get; private set; }

    /// <summary>From now on, in game seconds.</summary>
    public void SetOnFire(float duration)
    {
        stopBurnTime = Clock.Now + duration;
        if (isOnFire)
            return;
        isOnFire = true;
        StartFire();
    }

    public void StopFire()
    {
        if (!isOnFire)
            return;
        isOnFire = false;
        OnFireStop.Invoke();
    }

    public void StartFire() => OnFireStart.Invoke();

    protected override void OnFrame()
    {
        if (!isOnFire || Clock.IsPaused)
            return;
        if (Clock.Now > stopBurnTime)
            StopFire();
        else
            OnFireTick.Invoke();
    }
}
