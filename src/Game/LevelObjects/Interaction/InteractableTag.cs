using Mirevale.Stick.Core.Hands;

namespace Mirevale.LevelObjects.Interaction;

/// <summary>Marks an object that figures can use, so that they find it.</summary>
public class InteractableTag : Component
{
    IInteractable? _value;

    /// <summary>Null until the object can be used.</summary>
    public IInteractable? Value => _value ??= Get<IInteractable>();
}
