namespace Mirevale.Unused.Widgets;

/// <summary>A button that is also released when the pointer disappears over it, e.g. by leaving the window.</summary>
public class SideDragMask : CustomButton
{
    public override void OnPointerExit(UiPointer? pointer)
    {
        base.OnPointerExit(pointer);
        if (pointer?.Hit?.Object == Object)
            OnPointerUp(null);
    }
}
