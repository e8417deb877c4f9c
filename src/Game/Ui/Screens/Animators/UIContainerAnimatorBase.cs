namespace Mirevale.Ui.Screens.Animators;

/// <summary>Shows and hides the root of a screen, and says when it is done. What is interrupted never says so.</summary>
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
