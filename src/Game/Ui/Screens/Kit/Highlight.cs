namespace Mirevale.Ui.Screens.Kit;

/// <summary>Brightens a control while the pointer is over it.</summary>
public class Highlight : Component, IPointerEnter, IPointerExit
{
    static readonly ShaderValues HighlightValues = new();

    public Image Background;

    Shader? _originalShader;

    static Highlight() => HighlightValues.Set("_Light", 0.12f);

    public void Show(bool isLit)
    {
        if (isLit == (Background.Values == HighlightValues))
            return;
        if (isLit)
            _originalShader = Background.Shader;
        Background.Shader = isLit ? _originalShader ?? Assets.Get<Shader>("UI/Light") : _originalShader;
        Background.Values = isLit ? HighlightValues : null;
    }

    void IPointerEnter.OnPointerEnter(UiPointer pointer) => Show(true);
    void IPointerExit.OnPointerExit(UiPointer pointer) => Show(false);

    protected override void OnDisabled() => Show(false);
}
