namespace Mirevale.Unused.Effects;

/// <summary>What a camera sees, as the content of a PNG file, whatever the window's size.</summary>
public class RenderCameraToFile : Component
{
    public Camera Camera;
    public (int Width, int Height) TextureSize = (1920, 1080);

    public async Task<byte[]> Render()
    {
        using var target = new TargetTexture(TextureSize.Width, TextureSize.Height);
        Camera.Draw(target);
        using Texture picture = await target.ReadBack();
        return picture.EncodePng();
    }
}
