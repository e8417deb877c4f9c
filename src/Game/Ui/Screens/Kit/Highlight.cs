namespace Mirevale.Ui.Screens.Kit;

/// <summary>Lights a control up under a pointer that could press it.</summary>
public class Highlight : Component, IPointerEnter, IPointerExit
{
    static readonly ShaderValues HighlightValues = new();

    public Image Background;

    Shader? _usualShader;

    static Highlight() => HighlightValues.Set("_Light", 0.12f);

    public void Show(bool isLit)
    {
        if (isLit == (Background.Values == HighlightValues))
            return;
        if (isLit)
            _usualShader = Background.Shader;
        Background.Shader = isLit ? _usualShader ?? Assets.Get<Shader>("UI/Light") : _usualShader;
        Background.Values = isLit ? HighlightValues : null;
    }

    void IPointerEnter.OnPointerEnter(UiPointer pointer) => Show(true);
    void IPointerExit.OnPointerExit(UiPointer pointer) => Show(false);

    protected override void OnDisabled() => Show(false);
}
