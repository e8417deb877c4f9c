namespace Mirevale.Unused.Widgets;

/// <summary>Counts a pointer that leaves while it still lies on top as a release.</summary>
public class SideDragMask : CustomButton
{
    public override void OnPointerExit(UiPointer? pointer)
    {
        base.OnPointerExit(pointer);
        if (pointer?.Hit?.Object == Object)
            OnPointerUp(null);
    }
}
