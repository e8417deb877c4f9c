namespace Mirevale.Stick.Skins;

/// <summary>A custom skin and its preview image.</summary>
public class CustomSkinController(CustomSkinModel model) : IDisposable
{
    readonly EngineLogger _log = new("CustomSkinController");
    Task? _loading;
    bool _isDirty;

    public CustomSkinModel Model => model;

    /// <summary>The preview image, or a default image until the skin has its own.</summary>
    public Texture PreviewTexture { get; private set; } = SkinManager.inst.CustomSkinDefaultPreviewTexture;

    public bool HasPreviewTexture => PreviewTexture != SkinManager.inst.CustomSkinDefaultPreviewTexture;

    public string SkinPath => SkinManager.GetSkinPath(model.Id);

    /// <summary>Loads the preview image the first time it's needed. Loading hundreds of them on launch would take too long.</summary>
    public Task Load() => _loading ??= LoadPreviewTexture();

    /// <summary>Sets the preview image and takes ownership of it.</summary>
    public void SetPreviewTexture(Texture texture)
    {
        Dispose();
        (PreviewTexture, _isDirty) = (texture, true);
        SkinManager.inst.NotifySkinsChanged();
    }

    /// <summary>Saves the preview image if it has changed. If saving fails, the next call tries again.</summary>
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
            _log.Warning($"{SkinPath}: {e.Message}");
        }
    }

    public void Dispose()
    {
        if (HasPreviewTexture)
            PreviewTexture.Dispose();
    }

    /// <summary>Loads the preview image. Errors are only logged, because the skin can be worn without it.</summary>
    async Task LoadPreviewTexture()
    {
        try
        {
            if (await Files.Read(SkinPath) is not { } png)
                return;
            Texture texture = await Worker.Run(() => Texture.Decode(png)) ?? throw new InvalidDataException("The preview isn't a valid image.");
            if (HasPreviewTexture)   // a newer preview was created in the meantime
                return;
            PreviewTexture = texture;
            SkinManager.inst.NotifySkinsChanged();
        }
        catch (Exception e)
        {
            _log.Error($"{SkinPath}: {e.Message}");
        }
    }
}
