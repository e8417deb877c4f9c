using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Finds nearby objects the player can use, and draws a frame around each.</summary>
public class InteractableFinder : Component
{
    const string FramePath = "Prefabs/Pool/InteractableBoundsDrawer";
    const double SearchInterval = 0.1;

    readonly List<InteractableTag> _tags = [];
    readonly List<IInteractable> _found = [];
    readonly Dictionary<IInteractable, InteractableBoundsDrawer> _frames = [];
    double _nextSearchTime;

    public SController controller;

    ReactiveList<IInteractable> NearbyInteractables => controller.physicsController.InteractablesNearby;

    /// <summary>Whether the figure is free to use objects, i.e. not riding, aiming or on a stage.</summary>
    bool CanUseAnything => controller is { IsFree: true, IsMountedOnVehicle: false };

    protected override void OnFrame()
    {
        if (Clock.RealNow > _nextSearchTime || (_frames.Count > 0 && !CanUseAnything))
            Search();
        foreach ((IInteractable interactable, InteractableBoundsDrawer frame) in _frames)
            if (interactable.InteractableObject.Exists())
                frame.Draw(interactable.InteractableBounds);
    }

    void Search()
    {
        _nextSearchTime = Clock.RealNow + SearchInterval;
        _found.Clear();
        if (CanUseAnything)
            FindNearby();
        if (_found.Count == 0 && NearbyInteractables.Count == 0)
            return;
        for (int i = NearbyInteractables.Count - 1; i >= 0; i--)
            if (!_found.Contains(NearbyInteractables[i]))
                RemoveInteractable(NearbyInteractables[i]);
        foreach (IInteractable interactable in _found)
            if (!NearbyInteractables.Contains(interactable))
                AddInteractable(interactable);
        controller.physicsController.OnInteractablesUpdatedEvent.Handlers?.Invoke();
    }

    void FindNearby()
    {
        var args = new InteractArgs { Actor = controller };
        Scenes.All(_tags);
        foreach (InteractableTag tag in _tags)
            if (tag.Value is { } interactable && controller.physicsController.DistanceToInteractable(interactable) <= interactable.Reach && interactable.CanInteract(args))
                _found.Add(interactable);
    }

    void AddInteractable(IInteractable interactable)
    {
        NearbyInteractables.Add(interactable);
        _frames[interactable] = Pool.Get<InteractableBoundsDrawer>(FramePath);
    }

    void RemoveInteractable(IInteractable interactable)
    {
        NearbyInteractables.Remove(interactable);
        if (_frames.Remove(interactable, out InteractableBoundsDrawer? frame))
            frame.Push();
    }

    protected override void OnDestroyed()
    {
        foreach (InteractableBoundsDrawer frame in _frames.Values)
            frame.Push();
    }
}
