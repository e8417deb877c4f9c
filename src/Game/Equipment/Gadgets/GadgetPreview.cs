namespace Mirevale.Equipment.Gadgets;

/// <summary>Shows the gadget a figure is carrying, e.g. on its back. Attached to whichever body is visible: the animated skeleton or the ragdoll.</summary>
public abstract class GadgetPreview : Component
{
    ISLimbsHolder? _body;

    protected SController Stick { get; private set; }

    public void Init(SController stick) => Stick = stick;

    public abstract void SetModel(ISLimbsHolder body);
    public abstract void Show(bool show);
    public virtual void Dispose() => Object.Destroy();

    protected override void OnLateFrame()
    {
        if (Stick.GetVisibleLimbs() is var visibleBody && visibleBody != _body)
            SetModel(_body = visibleBody);
    }
}
