namespace Mirevale.Stick.Core.Hands;

/// <summary>Something a figure can use when it's close enough.</summary>
public interface IInteractable
{
    /// <summary>How close a figure has to be to use it, in metres.</summary>
    float Reach { get; }
    Box InteractableBounds { get; }

    /// <summary>The object itself, or null if it has been destroyed.</summary>
    SceneObject? InteractableObject { get; }

    /// <summary>Returns whether the figure can use it right now. Called constantly, so it mustn't change anything.</summary>
    bool CanInteract(InteractArgs args);
    InteractResult TryInteract(InteractArgs args);

    /// <summary>Returns the icon and text for the interaction button.</summary>
    InteractableInfo GetInfo();
}
