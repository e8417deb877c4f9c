namespace Mirevale.EngineDemo;

/// <summary>A button that sinks when it is pressed, along with its label.</summary>
public sealed class PushButton : Component, IPointerDown, IPointerUp, IClick
{
    const float PressDepth = 9;   // interface units

    public Sprite Normal, Pressed;
    public UiRect Label;
    public SceneEvent OnPushed = new();

    public void OnPointerDown(UiPointer pointer) => Show(Pressed, -PressDepth);
    public void OnPointerUp(UiPointer pointer) => Show(Normal, PressDepth);
    public void OnClick(UiPointer pointer) => OnPushed.Invoke();

    void Show(Sprite sprite, float shift)
    {
        Get<Image>()!.Sprite = sprite;
        Label.Shift += new Vector2(0, shift);
    }
}
