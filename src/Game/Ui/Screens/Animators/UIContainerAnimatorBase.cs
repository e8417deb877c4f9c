namespace Mirevale.Ui.Screens.Animators;

/// <summary>Animates a screen as it opens and closes. Interrupted animations don't invoke their callback.</summary>
public abstract class UIContainerAnimatorBase : Component
{
    protected UIContainer Container { get; private set; }

    public virtual void Init(UIContainer container) => Container = container;

    public virtual void Show(ContainerAnimationArgs args)
    {
    }

    public virtual void Hide(ContainerAnimationArgs args)
    {
    }

    protected void EnableRoot(bool enable) => Container.Root.Object.Active = enable;
}
