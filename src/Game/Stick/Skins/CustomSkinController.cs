namespace Mirevale.Stick.Skins;

/// <summary>A custom skin and its picture.</summary>
public class CustomSkinController(CustomSkinModel model) : IDisposable
{
    readonly EngineLogger _log = new("CustomSkinController");
    Task? _loading;
    bool _isDirty;

    public CustomSkinModel Model => model;

    /// <summary>All share one until they have their own.</summary>
    public Texture PreviewTexture { get; private set; } = SkinManager.inst.CustomSkinDefaultPreviewTexture;

    public bool HasPreviewTexture => PreviewTexture != SkinManager.inst.CustomSkinDefaultPreviewTexture;

    public string SkinPath => SkinManager.GetSkinPath(model.Id);

    /// <summary>Whoever shows its picture asks for it: hundreds of them would hold up the start.</summary>
    public Task Load() => _loading ??= LoadPreviewTexture();

    /// <summary>It belongs to the skin from here on.</summary>
    public void SetPreviewTexture(Texture texture)
    {
        Dispose();
        (PreviewTexture, _isDirty) = (texture, true);
        SkinManager.inst.NotifySkinsChanged();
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
            _log.Warning($"{SkinPath}: {e.Message}");
        }
    }

    public void Dispose()
    {
        if (HasPreviewTexture)
            PreviewTexture.Dispose();
    }

    /// <summary>A picture that can't be read is no reason to stop: the skin can still be worn.</summary>
    async Task LoadPreviewTexture()
    {
        try
        {
            if (await Files.Read(SkinPath) is not { } png)
                return;
            Texture picture = await Worker.Run(() => Texture.Decode(png)) ?? throw new InvalidDataException("This is no picture.");
            if (HasPreviewTexture)   // a newer one was taken meanwhile
                return;
            PreviewTexture = picture;
            SkinManager.inst.NotifySkinsChanged();
        }
        catch (Exception e)
        {
            _log.Error($"{SkinPath}: {e.Message}");
        }
    }
}
