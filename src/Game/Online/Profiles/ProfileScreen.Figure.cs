using Mirevale.Data;
using Mirevale.Economy.Products;
using Mirevale.Menus.Preview;
using Mirevale.Stick.Skins;

namespace Mirevale.Online.Profiles;

/// <summary>Shows the player's figure. Its equipment may be unknown or invalid, because it was sent by another player's game.</summary>
public partial class ProfileScreen
{
    public Image StickPreviewImage;

    StickPreview _stickPreview;

    /// <summary>Recreates the preview texture whenever its size on the screen changes.</summary>
    public override void OnTick()
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        StickPreviewImage.Get<UiRect>()!.GetCorners(corners);
        (int width, int height) = ((int)(corners[2].X - corners[0].X), (int)(corners[2].Y - corners[0].Y));
        if (width <= 0 || height <= 0 || StickPreviewImage.Texture is { } texture && (texture.Width, texture.Height) == (width, height))
            return;
        StickPreviewImage.Texture?.Dispose();
        StickPreviewImage.Texture = _stickPreview.CreatePreviewTexture(width, height);
        _stickPreview.Enable(true);
    }

    void DrawFigure(ProfileModel profile)
    {
        OnTick();
        _stickPreview.DrawSkin(ReadSkin(profile.FavoriteSkin));
        (WeaponInfo weapon, ProductVariantType variant) = ReadWeapon(profile.FavoriteWeapon);
        _stickPreview.DrawWeapon(weapon, variant, playRunIdle: true);
        _stickPreview.DrawGadget(Game.contentManager.GadgetInfos.Find(gadget => gadget.ProductId == profile.FavoriteGadget) ?? Game.contentManager.GadgetInfos.Find(static gadget => gadget.Type == GadgetType.None));
    }

    void ClearFigure()
    {
        if (_stickPreview.Exists())
            _stickPreview.ClearPreviewToImage(StickPreviewImage.Texture);
        StickPreviewImage.Texture?.Dispose();
        StickPreviewImage.Texture = null;
    }

    /// <summary>Reads an outfit from JSON, with no more than one piece per body part.</summary>
    internal static SkinData ReadSkin(string? json)
    {
        var skin = new SkinData();
        foreach (SkinBodyPartData? part in Read<SkinData>(json)?.Parts ?? [])
            if (part != null)
                skin.SetBodyPart(part);
        skin.RemoveUnknownParts();
        return skin;
    }

    static (WeaponInfo, ProductVariantType) ReadWeapon(string? json)
    {
        List<WeaponInfo> weapons = Game.contentManager.WeaponInfos;
        ProductDataModel? favorite = Read<ProductDataModel>(json);
        WeaponInfo weapon = weapons.Find(weapon => weapon.ProductId == favorite?.Id) ?? weapons.Find(static weapon => weapon.Type == WeaponType.None)!;
        ProductVariantType variant = ProductVariantType.None;
        if (favorite != null && !Enum.TryParse(favorite.Variant, out variant))
            _log.Error($"Error parsing product variant '{favorite.Variant}'");
        return (weapon, variant);
    }

    static T? Read<T>(string? json) where T : class => string.IsNullOrEmpty(json) ? null : JsonUtils.Serializer.Deserialize<T>(json);
}
