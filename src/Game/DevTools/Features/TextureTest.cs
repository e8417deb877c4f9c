using Mirevale.Ui.Media;

namespace Mirevale.DevTools.Features;

/// <summary>Loads images and crops or pads them to a square.</summary>
public class TextureTest : FeatureTest
{
    const int Size = 256;

    public string PathJpg = "", PathPng = "";   // in the content folder

    public Image Source = UiKit.Picture(140);

    /// <summary>Pads a texture to make it square, then resizes it. The padding is white by default.</summary>
    public static Texture MakeSquareAndResize(Texture source, int size, Color fill = default)
    {
        int side = Math.Max(source.Width, source.Height), left = (side - source.Width) / 2, bottom = (side - source.Height) / 2;
        using var square = new Texture(side, side);
        Array.Fill(square.Pixels, (fill == default ? Color.White : fill).Packed);
        for (int y = 0; y < source.Height; y++)
            source.Pixels.AsSpan(y * source.Width, source.Width).CopyTo(square.Pixels.AsSpan((bottom + y) * side + left));
        return square.Resize(size, size);
    }

    Task<string> LoadJpg() => Load(PathJpg, TextureUtils.CropAndResize);

    Task<string> LoadPng() => Load(PathPng, TextureUtils.CropAndResize);

    async Task<string> Load(string path, Func<Texture, int, Texture> makeSquare)
    {
        byte[] file = await File.ReadAllBytesAsync($"{Assets.Root}/{path}");
        using Texture original = Texture.Decode(file) ?? throw new InvalidDataException("The file isn't a valid image.");
        Source.Texture?.Dispose();
        Source.Texture = makeSquare(original, Size);
        Source.Enabled = true;
        return $"{original.Width} x {original.Height}";
    }

    protected override void OnDestroyed() => Source.Texture?.Dispose();

    [Template("DevTools/Features/TextureTest")]
    static SceneObject Build()
    {
        var test = new TextureTest();
        test.Source.Enabled = false;   // until there is a texture
        return test.CreateCard([test.Source], test.CreateButton("Jpg", test.LoadJpg), test.CreateButton("Png", test.LoadPng), test.CreateButton("Square", () => test.Load(test.PathJpg, static (original, size) => MakeSquareAndResize(original, size))));
    }
}
