using Mirevale.Stick.Core;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Looks around for what the player's figure can use, and frames it.</summary>
public class InteractableFinder : Component
{
    const string FramePath = "Prefabs/Pool/InteractableBoundsDrawer";
    const double Pause = 0.1;
    const float Reach = 3;

    readonly List<InteractableTag> _all = [];
    readonly List<IInteractable> _near = [];
    readonly Dictionary<IInteractable, InteractableBoundsDrawer> _frames = [];
    double _nextLook;

    public SController controller;

    ReactiveList<IInteractable> Known => controller.physicsController.InteractablesNearby;

    protected override void OnFrame()
    {
        if (Clock.RealNow > _nextLook)
            Look();
        foreach ((IInteractable thing, InteractableBoundsDrawer frame) in _frames)
            if (thing.InteractableObject.Exists())
                frame.Draw(thing.InteractableBounds);
    }

    void Look()
    {
        _nextLook = Clock.RealNow + Pause;
        var args = new InteractArgs { Actor = controller };
        _near.Clear();
        Scenes.All(_all);
        foreach (InteractableTag tag in _all)
            if (tag.Value is { } thing && controller.physicsController.DistanceToInteractable(thing) <= Reach && thing.CanInteract(args))
                _near.Add(thing);
        for (int i = Known.Count - 1; i >= 0; i--)
            if (!_near.Contains(Known[i]))
                Forget(Known[i]);
        foreach (IInteractable thing in _near)
            if (!Known.Contains(thing))
                Notice(thing);
        controller.physicsController.OnInteractablesUpdatedEvent.Call?.Invoke();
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
