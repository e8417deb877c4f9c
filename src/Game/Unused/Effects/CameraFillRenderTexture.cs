namespace Mirevale.Unused.Effects;

/// <summary>Lets a shader draw what a camera has seen.</summary>
public class CameraFillRenderTexture : Component
{
    public Camera Camera;
    public Shader Material;

    protected override void OnEnabled() => Camera.Effect = Material;

    protected override void OnDisabled() => Camera.Effect = null;
}
