namespace Mirevale.Stick.Core.Hands;

/// <summary>What a figure can use when it is near.</summary>
public interface IInteractable
{
    /// <summary>From how far away, in metres.</summary>
    float Reach { get; }
    Box InteractableBounds { get; }

    /// <summary>Null once it has been destroyed.</summary>
    SceneObject? InteractableObject { get; }

    /// <summary>Asked all the time: changes nothing.</summary>
    bool CanInteract(InteractArgs args);
    InteractResult TryInteract(InteractArgs args);

    /// <summary>What the button for it shows.</summary>
    InteractableInfo GetInfo();
}
