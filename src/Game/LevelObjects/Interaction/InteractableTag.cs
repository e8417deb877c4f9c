using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Marks an object as usable so <see cref="InteractableFinder"/> can find it.</summary>
public class InteractableTag : Component
{
    IInteractable? _value;

    public IInteractable? Value => _value ??= Get<IInteractable>();   // null if nothing on the object can be used
}
