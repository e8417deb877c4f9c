using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Editor.Properties;

/// <summary>The name and icon of something players can choose, e.g. a weapon, a pose or a sound.</summary>
public record ContentDisplayInfo(string Name, Sprite? Icon)
{
    public static ContentDisplayInfo From(object item) => item switch
    {
        WeaponType type => From(Game.contentManager.WeaponInfos.Find(info => info.Type == type), type == WeaponType.Any),
        GadgetType type => From(Game.contentManager.GadgetInfos.Find(info => info.Type == type), type == GadgetType.Any),
        SkinType type => From(Game.contentManager.SkinInfos.Find(info => info.Type == type)),
        VehicleType type => From(Game.contentManager.VehicleInfos.Find(info => info.Type == type), type == VehicleType.Any),
        ProductInfo info => From(info),
        SO_StickPose pose => new(MFormat.Localize(pose.LKey), pose.Icon),
        AudioInfoSO sound => new(MFormat.Localize(sound.LKey), null),
        _ => new($"{item}", null),
    };

    /// <summary>Creates an option for a selection dialog.</summary>
    public static ISelectableOption ToOption(object item) => item as AudioInfoSO ?? (ISelectableOption)From(item).ToOption();

    BasicOption ToOption() => new() { LocalizedName = Name, Icon = Icon };

    /// <param name="isAny">Whether null stands for "any" rather than "none".</param>
    static ContentDisplayInfo From(ProductInfo? info, bool isAny = false) => info == null ? new(MFormat.Localize(isAny ? "ANY" : "NONE"), null) : new(MFormat.Localize(info.ProductNameLKey), isAny ? null : info.Icon);
}
