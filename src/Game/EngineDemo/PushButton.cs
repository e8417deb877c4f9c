namespace Mirevale.EngineDemo;

/// <summary>Sinks under the pointer, and its label with it.</summary>
public sealed class PushButton : Component, IPointerDown, IPointerUp, IClick
{
    const float Sinks = 9;

    public Sprite Normal, Pressed;
    public UiRect Label;
    public SceneEvent OnPushed = new();

    public void OnPointerDown(UiPointer pointer) => Show(Pressed, -Sinks);
    public void OnPointerUp(UiPointer pointer) => Show(Normal, Sinks);
    public void OnClick(UiPointer pointer) => OnPushed.Invoke();

    void Show(Sprite sprite, float shift)
    {
        Get<Image>()!.Sprite = sprite;
        Label.Shift += new Vector2(0, shift);
    }
}
