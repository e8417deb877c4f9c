namespace Mirevale.Hud.Tutorial;

/// <summary>Tells the tutorial once somebody has been in it for a while.</summary>
public class TutorialTriggerZone : Component, ITriggerListener
{
    /// <summary>Only colliders on these layers count.</summary>
    public LayerSet Mask = Layers.Set("stickman");
    public bool UnscaledTime = true;

    /// <summary>In seconds.</summary>
    public float TimeToTrigger = 3;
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

    /// <summary>Doesn't ask the physics: in deep slow motion that comes once in four seconds.</summary>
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
