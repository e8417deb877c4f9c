namespace Mirevale.Unused.Effects;

/// <summary>Renders a camera's view as a PNG of any size.</summary>
public class RenderCameraToFile : Component
{
    public Camera Camera;
    public (int Width, int Height) TextureSize = (1920, 1080);

    public async Task<byte[]> Render()
    {
        using var target = new RenderTexture(TextureSize.Width, TextureSize.Height);
        Camera.Draw(target);
        using Texture texture = await target.ReadBack();
        return texture.EncodePng();
    }
}
