namespace Mirevale.Ui.Screens;

/// <summary>Detects clicks outside a screen's content, which can close the screen.</summary>
public class UIBackgroundClickMask : Component, IClick
{
    public event Action? OnClickEvent;

    public void Click() => OnClickEvent?.Invoke();

    void IClick.OnClick(UiPointer pointer) => Click();
}
