using Mirevale.Effects.Shine;

namespace Mirevale.Unused.Effects;

public class RadialGradientMesh : RadialGradientBase
{
    public MeshVisual MeshRenderer;

    protected override void OnApplyGradient(Shader shader, ShaderValues data) => (MeshRenderer.Shader, MeshRenderer.Values) = (shader, data);
}
