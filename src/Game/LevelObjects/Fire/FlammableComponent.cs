namespace Mirevale.LevelObjects.Fire;

/// <summary>Lets an object burn for a while after it has been set on fire.</summary>
public class FlammableComponent : Component
{
    public SceneEvent OnFireStart = new();
    public SceneEvent OnFireStop = new();
    public SceneEvent OnFireTick = new();   // raised every frame while burning, except during pauses

    public bool isOnFire { get; private set; }

    public double stopBurnTime { get; private set; }   // in game time

    /// <summary>Sets the object on fire for the given number of seconds. If it's already burning, the time starts over.</summary>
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
