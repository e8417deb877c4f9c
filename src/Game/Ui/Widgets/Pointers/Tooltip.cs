namespace Mirevale.Ui.Widgets.Pointers;

/// <summary>Says what a button or tile is, while the mouse rests on it.</summary>
public class Tooltip : Component, IPointerEnter, IPointerExit
{
    const float RestTime = 0.35f;

    public Func<string> Text;

    /// <summary>Explains it, in a line below.</summary>
    public Func<string>? Description;

    Routine? _wait;

    public void OnPointerEnter(UiPointer pointer)
    {
        if (pointer.Finger == 0)
            _wait = this.WaitRealtime(() => TooltipPopup.inst.Show(Get<UiRect>()!, Text(), Description?.Invoke() ?? ""), RestTime);
    }

    public void OnPointerExit(UiPointer pointer) => Hide();

    protected override void OnDisabled() => Hide();

    void Hide()
    {
        _wait?.Stop();
        if (TooltipPopup.inst.Exists())
            TooltipPopup.inst.Hide();
    }
}
