namespace Mirevale.Unused.Effects;

/// <summary>Applies a shader to everything a camera renders.</summary>
public class CameraFillRenderTexture : Component
{
    public Camera Camera;
    public Shader Material;

    protected override void OnEnabled() => Camera.Effect = Material;

    protected override void OnDisabled() => Camera.Effect = null;
}
