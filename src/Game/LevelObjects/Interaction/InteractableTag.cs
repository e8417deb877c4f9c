using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Marks an object as usable, so <see cref="InteractableFinder"/> finds it.</summary>
public class InteractableTag : Component
{
    IInteractable? _value;

    public IInteractable? Value => _value ??= Get<IInteractable>();   // null as long as nothing on the object can be used
}
