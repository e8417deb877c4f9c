using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Looks around for what the player's figure can use, and frames it.</summary>
public class InteractableFinder : Component
{
    const string FramePath = "Prefabs/Pool/InteractableBoundsDrawer";
    const double Pause = 0.1;

    readonly List<InteractableTag> _all = [];
    readonly List<IInteractable> _near = [];
    readonly Dictionary<IInteractable, InteractableBoundsDrawer> _frames = [];
    double _nextLook;

    public SController controller;

    ReactiveList<IInteractable> Known => controller.physicsController.InteractablesNearby;

    /// <summary>Whoever rides or stands on a stage has his hands full.</summary>
    bool CanUseAnything => controller is { IsFree: true, IsMountedOnVehicle: false };

    protected override void OnFrame()
    {
        if (Clock.RealNow > _nextLook || (_frames.Count > 0 && !CanUseAnything))
            Look();
        foreach ((IInteractable thing, InteractableBoundsDrawer frame) in _frames)
            if (thing.InteractableObject.Exists())
                frame.Draw(thing.InteractableBounds);
    }

    void Look()
    {
        _nextLook = Clock.RealNow + Pause;
        _near.Clear();
        if (CanUseAnything)
            FindNear();
        if (_near.Count == 0 && Known.Count == 0)
            return;
        for (int i = Known.Count - 1; i >= 0; i--)
            if (!_near.Contains(Known[i]))
                Forget(Known[i]);
        foreach (IInteractable thing in _near)
            if (!Known.Contains(thing))
                Notice(thing);
        controller.physicsController.OnInteractablesUpdatedEvent.Call?.Invoke();
    }

    void FindNear()
    {
        var args = new InteractArgs { Actor = controller };
        Scenes.All(_all);
        foreach (InteractableTag tag in _all)
            if (tag.Value is { } thing && controller.physicsController.DistanceToInteractable(thing) <= thing.Reach && thing.CanInteract(args))
                _near.Add(thing);
    }

    void Notice(IInteractable thing)
    {
        Known.Add(thing);
        _frames[thing] = Pool.Get<InteractableBoundsDrawer>(FramePath);
    }

    void Forget(IInteractable thing)
    {
        Known.Remove(thing);
        if (_frames.Remove(thing, out InteractableBoundsDrawer? frame))
            frame.Push();
    }

    protected override void OnDestroyed()
    {
        foreach (InteractableBoundsDrawer frame in _frames.Values)
            frame.Push();
    }
}
