namespace Mirevale.Ui.Screens.Kit;

/// <summary>Lights a control up under a pointer that could press it.</summary>
public class Highlight : Component, IPointerEnter, IPointerExit
{
    static readonly ShaderValues Lit = new();

    public Image Ground;

    Shader? _usualShader;

    static Highlight() => Lit.Set("_Light", 0.12f);

    public void Show(bool isLit)
    {
        if (isLit == (Ground.Values == Lit))
            return;
        if (isLit)
            _usualShader = Ground.Shader;
        Ground.Shader = isLit ? _usualShader ?? Assets.Get<Shader>("UI/Light") : _usualShader;
        Ground.Values = isLit ? Lit : null;
    }

    void IPointerEnter.OnPointerEnter(UiPointer pointer) => Show(true);
    void IPointerExit.OnPointerExit(UiPointer pointer) => Show(false);

    protected override void OnDisabled() => Show(false);
}
