namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Shows an element's name while the mouse rests on it.</summary>
public class Tooltip : Component, IPointerEnter, IPointerExit
{
    const float HoverDelay = 0.35f;   // seconds, real time

    public Func<string> Text;
    public Func<string>? Description;   // explains the element on a second line

    Routine? _showRoutine;

    public void OnPointerEnter(UiPointer pointer)
    {
        if (pointer.Finger == 0)
            _showRoutine = this.WaitRealtime(() => TooltipPopup.inst.Show(Get<UiRect>()!, Text(), Description?.Invoke() ?? ""), HoverDelay);
    }

    public void OnPointerExit(UiPointer pointer) => Hide();

    protected override void OnDisabled() => Hide();

    void Hide()
    {
        _showRoutine?.Stop();
        if (TooltipPopup.inst.Exists())
            TooltipPopup.inst.Hide();
    }
}
