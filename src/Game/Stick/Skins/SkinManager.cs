using Mirevale.Core.Profiling;

namespace Mirevale.Stick.Skins;

/// <summary>Manages the skins the player has created.</summary>
public class SkinManager : Component
{
    const string SkinsFolder = "Skins";

    public static SkinManager inst;

    /// <summary>Raised when a skin has been removed or renamed, or has a new preview image.</summary>
    public readonly Signal<Action> OnSkinsChanged = new();

    EngineLogger log;
    string _defaultName;

    public Texture CustomSkinDefaultPreviewTexture { get; private set; }

    /// <summary>The player's custom skins, in the same order as in the inventory.</summary>
    public List<CustomSkinController> Skins { get; } = [];

    public static string GetSkinPath(string id) => $"{SkinsFolder}/{id}.png";

    public void Init()
    {
        SectionProfiler.Begin("SkinManagerInit");
        inst = this;
        log = new EngineLogger("SkinManager");
        _defaultName = MFormat.Localize("NewCustomSkin.Name");
        this.Observe(Game.Localization.OnLanguageChanged, TranslateNames);
        CustomSkinDefaultPreviewTexture = Assets.Get<Texture>("Stick/custom-skin")!;
        List<CustomSkinModel> models = Game.Data.Inventory.CustomSkins;
        if (models.Count == 0)
        {
            CustomSkinModel firstSkin = CreateCustomSkinModel();
            firstSkin.Name = _defaultName;
            firstSkin.CanRemove = false;
        }
        foreach (CustomSkinModel model in models)
            CreateController(model);
        SectionProfiler.End("SkinManagerInit");
    }

    public void OneSecondTick()
    {
        foreach (CustomSkinController skin in Skins)
            skin.SaveIfDirty().Forget();
    }

    public CustomSkinController CreateCustomSkin() => CreateController(CreateCustomSkinModel());

    /// <summary>Removes a skin. The file with its preview image remains, because an older save may still refer to it.</summary>
    public void RemoveCustomSkin(string id)
    {
        Skins.RemoveAll(skin => skin.Model.Id == id);
        Game.Data.Inventory.CustomSkins.RemoveAll(model => model.Id == id);
        NotifySkinsChanged();
    }

    public void NotifySkinsChanged() => OnSkinsChanged.Handlers?.Invoke();

    public CustomSkinModel CreateCustomSkinModel()
    {
        var model = new CustomSkinModel();
        Game.Data.Inventory.CustomSkins.Add(model);
        return model;
    }

    public CustomSkinController CreateController(CustomSkinModel model)
    {
        Sanitize(model);
        CustomSkinController controller = Own(new CustomSkinController(model));
        Skins.Add(controller);
        log.Info($"CreateCustomSkin Controller: {model.Name} {model.Id}");
        return controller;
    }

    /// <summary>Translates the default name of every skin the player hasn't renamed.</summary>
    void TranslateNames()
    {
        string oldDefaultName = _defaultName;
        _defaultName = MFormat.Localize("NewCustomSkin.Name");
        foreach (CustomSkinModel model in Game.Data.Inventory.CustomSkins.Where(model => model.Name == oldDefaultName))
            model.Name = _defaultName;
        NotifySkinsChanged();
    }

    /// <summary>Repairs a skin from a save that may be damaged or edited. The skin's ID becomes a file name, and a name that is too long wouldn't fit in the menus.</summary>
    void Sanitize(CustomSkinModel model)
    {
        if (!Guid.TryParseExact(model.Id, "D", out _))
            model.Id = $"{Guid.NewGuid()}";
        if (string.IsNullOrWhiteSpace(model.Name))
            model.Name = _defaultName;
        model.Name = model.Name[..Math.Min(model.Name.Length, CustomSkinModel.MaxNameLength)];
        model.Data.RemoveUnknownParts();
    }
}
