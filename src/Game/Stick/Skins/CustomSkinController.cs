namespace Mirevale.Stick.Skins;

/// <summary>A custom skin and its picture.</summary>
public class CustomSkinController(CustomSkinModel model) : IDisposable
{
    public CustomSkinModel Model => model;

    /// <summary>All share one until they have their own.</summary>
    public Texture PreviewTexture { get; private set; } = SkinManager.inst.CustomSkinDefaultPreviewTexture;

    public string SkinPath => SkinManager.GetSkinPath(model.Id);

    /// <summary>A picture that can't be read is no reason to stop: the skin can still be worn.</summary>
    public async Task Load()
    {
        try
        {
            if (await Files.Read(SkinPath) is { } png)
                PreviewTexture = Texture.Decode(png) ?? throw new InvalidDataException("This is no picture.");
        }
        catch (Exception e)
        {
            EngineLog.Error($"{SkinPath}: {e.Message}");
        }
    }

    public void Dispose()
    {
        if (PreviewTexture != SkinManager.inst.CustomSkinDefaultPreviewTexture)
            PreviewTexture.Dispose();
    }
}
