namespace Mirevale.Stick.Core.Hands;

/// <summary>Something a figure can use when it's close enough.</summary>
public interface IInteractable
{
    /// <summary>How close a figure has to be to use the object, in metres.</summary>
    float Reach { get; }
    Box InteractableBounds { get; }

    /// <summary>The scene object, or null if it has been destroyed.</summary>
    SceneObject? InteractableObject { get; }

    /// <summary>Returns whether the figure can use the object right now. Called constantly, so it mustn't have side effects.</summary>
    bool CanInteract(InteractArgs args);
    InteractResult TryInteract(InteractArgs args);

    /// <summary>Returns the icon and text for the interaction button.</summary>
    InteractableInfo GetInfo();
}
