using Mirevale.Effects.Shine;

namespace Mirevale.Unused.Effects;

/// <summary>Applies a radial gradient to a mesh.</summary>
public class RadialGradientMesh : RadialGradientBase
{
    public MeshVisual MeshRenderer;

    protected override void OnApplyGradient(Shader shader, ShaderValues data) => (MeshRenderer.Shader, MeshRenderer.Values) = (shader, data);
}
