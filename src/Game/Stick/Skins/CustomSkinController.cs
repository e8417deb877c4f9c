namespace Mirevale.Stick.Skins;

/// <summary>A custom skin and its picture.</summary>
public class CustomSkinController(CustomSkinModel model) : IDisposable
{
    bool _isDirty;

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

    /// <summary>It belongs to the skin from here on.</summary>
    public void SetPreviewTexture(Texture texture)
    {
        Dispose();
        (PreviewTexture, _isDirty) = (texture, true);
    }

    /// <summary>What couldn't be written is tried again.</summary>
    public async Task SaveIfDirty()
    {
        if (!_isDirty)
            return;
        _isDirty = false;
        try
        {
            await Files.Write(SkinPath, PreviewTexture.EncodePng());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _isDirty = true;
            EngineLog.Warn($"{SkinPath}: {e.Message}");
        }
    }

    public void Dispose()
    {
        if (PreviewTexture != SkinManager.inst.CustomSkinDefaultPreviewTexture)
            PreviewTexture.Dispose();
    }
}
