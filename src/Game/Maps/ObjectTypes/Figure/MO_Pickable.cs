using Mirevale.Maps.Objects;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>An object the player can use when they are close enough.</summary>
public abstract class MO_Pickable : MapObject, IInteractable
{
    public virtual float Reach => 3;
    public Box InteractableBounds => GetBounds();
    public SceneObject? InteractableObject => this.Exists() ? Object : null;

    public abstract bool CanInteract(InteractArgs args);
    public abstract InteractableInfo GetInfo();
    public abstract InteractResult TryInteract(InteractArgs args);
}
