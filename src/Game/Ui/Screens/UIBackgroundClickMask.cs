namespace Mirevale.Ui.Screens;

/// <summary>What lies behind a screen and may close it.</summary>
public class UIBackgroundClickMask : Component, IClick
{
    public event Action? OnClickEvent;

    public void Click() => OnClickEvent?.Invoke();

    void IClick.OnClick(UiPointer pointer) => Click();
}
