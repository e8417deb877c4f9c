namespace Mirevale.Hud.Tutorial;

/// <summary>Raises events when something has stayed in the zone for a while.</summary>
public class TutorialTriggerZone : Component, ITriggerListener
{
    public LayerSet Mask = Layers.CreateSet("stickman");   // only colliders on these layers count
    public bool UnscaledTime = true;
    public float TimeToTrigger = 3;   // seconds
    public string TriggerEventName = "";
    public SceneEvent TriggerEvent = new();

    readonly HashSet<Collider> _inside = [];
    float _timer;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Mask.Has(other.Object.Layer))
            _inside.Add(other);
    }

    public void TriggerExited(Collider own, Collider other)
    {
        if (_inside.Remove(other) && _inside.Count == 0)
            _timer = 0;
    }

    /// <summary>Counts the time every frame, because physics callbacks can be four seconds apart in slow motion.</summary>
    protected override void OnFrame()
    {
        if (_inside.Count == 0 || _timer >= TimeToTrigger)
            return;
        _timer += UnscaledTime ? Clock.RealDelta : Clock.Delta;
        if (_timer < TimeToTrigger)
            return;
        EventManager.instance.TriggerEvent(new TutorialEvent(TriggerEventName));
        TriggerEvent.Invoke();
    }
}
