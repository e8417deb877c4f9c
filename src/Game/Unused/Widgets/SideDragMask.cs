namespace Mirevale.Unused.Widgets;

/// <summary>Releases the button when the pointer leaves it, but only if no other element is in front of the button.</summary>
public class SideDragMask : CustomButton
{
    public override void OnPointerExit(UiPointer? pointer)
    {
        base.OnPointerExit(pointer);
        if (pointer?.Hit?.Object == Object)
            OnPointerUp(null);
    }
}
