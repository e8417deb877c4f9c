using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Outfits that the player puts together himself, part by part.</summary>
public partial class ShopScreen
{
    public ShopSkinTabsContainer SkinTabs;
    public CustomSkinsPanel CustomSkins;
    public BodyPartSelectPanel BodyParts;

    /// <summary>Stands for whichever of his own he wears.</summary>
    const string CustomSkinProduct = "skin.CustomizeSkin";

    /// <summary>His own outfits are seen in place of the ready ones.</summary>
    bool IsCustomSkinMode => SelectedGroup.Value == ProductType.Skin && SkinTabs.IsCustom;

    /// <summary>The strip shows what he can wear on a part of the body.</summary>
    bool IsDressing => IsCustomSkinMode && BodyParts.IsAnySelected;

    string DressedPart => $"{MFormat.Localize(BodyParts.Selected.Value.NameLKey)}: {MFormat.Localize($"skin.name.{WornOn(BodyParts.Selected.Value)}")}";

    /// <summary>Empty once that outfit is removed: he still wears it.</summary>
    static string OwnName => RichText.Escape(CustomSkinsPanel.SelectedSkin?.Name ?? "");

    /// <summary>Opens it among his own.</summary>
    public void ShowOwn(CustomSkinController skin)
    {
        SkinTabs.Select(SkinTabType.Custom);
        SelectedGroup.Value = ProductType.Skin;
        WearOwn(skin);
    }

    void InitOutfits()
    {
        SkinTabs.Init();
        SkinTabs.OnSelectedChanged += (_, _) =>
        {
            if (SkinTabs.IsCustom)
                Game.Analytics.LogEvent("UI_Click_CustomSkinTab");
            if (SelectedGroup.Value == ProductType.Skin)
                SelectedGroup.CallNotify();
        };
        CustomSkins.Init();
        CustomSkins.OnSkinClick += OnSkinClick;
        BodyParts.Init();
        BodyParts.Selected.OnChanged += (_, _) => OnBodyPartChanged();
        this.Follow(SkinManager.inst.OnSkinsChanged, Draw);
    }

    void DrawOutfitTab()
    {
        BodyParts.Set(BodyPartType.None);
        SkinTabs.Enable(SelectedGroup.Value == ProductType.Skin);
        ProductsScrollView.Active = !IsCustomSkinMode;
        CustomSkins.Enable(IsCustomSkinMode);
    }

    /// <summary>What can be done with the chosen outfit.</summary>
    void UpdateCustomSkinSection()
    {
        bool isEditing = IsCustomSkinMode && CustomSkinsPanel.SelectedSkin != null;
        BodyParts.Enable(isEditing);
        CustomSkins.EnableActionsPanel(isEditing && !IsDressing);
        ProductName.Object.Parent!.Active = !IsDressing;
        ProductScrollPanel.Get<LayoutSize>()!.Flexible = IsDressing ? 1 : 0;
    }

    void OnSkinClick(CustomSkinController? skin)
    {
        if (skin != null)
        {
            WearOwn(skin);
            return;
        }
        BodyParts.Set(BodyPartType.None);
        CustomSkinsPanel.Create(WearOwn);
    }

    /// <summary>An empty one begins as a copy of what he wears.</summary>
    void WearOwn(CustomSkinController skin)
    {
        if (skin.Model.Data.Parts.Count == 0)
            skin.Model.Data = Saved.EquipedSkin.Value.Copy();
        Game.Data.Player.SelectedCustomSkinId = skin.Model.Id;
        Saved.EquipedSkin.Value = skin.Model.Data.Copy();
        Group.Clear();
        Group.Add([CustomSkinProduct]);
        SelectedProduct.SetValueForceNotify(CustomSkinProduct);
        CustomSkins.Draw();
        if (!skin.HasPicture)
            Figure.TakePicture(skin).Forget();
        ShowPutOn((SkinInfo)Game.contentManager.GetProductInfo(CustomSkinProduct)!);
    }

    void OnBodyPartChanged()
    {
        Figure.SetBodyPartToFollow(BodyParts.IsAnySelected ? BodyParts.Selected.Value : null);
        UpdateProductScrollPanel();
        Draw();
    }

    /// <summary>Nothing, and all that he has.</summary>
    void DrawWardrobe()
    {
        ProductInfo nothing = Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.None)!;
        ProductScrollPanel.Enable(true);
        ProductScrollPanel.Draw([new(nothing), .. Shown(ProductType.Skin).Where(static skin => !EconomyManager.IsLocked(skin)).Select(static skin => new ProductScrollItem(skin))]);
        SkinType worn = WornOn(BodyParts.Selected.Value);
        ProductScrollPanel.SetIndexFromItem(item => ((SkinInfo)item.Info).Type == worn);
    }

    /// <summary>On the chosen part of the body.</summary>
    void Dress(SkinInfo skin)
    {
        BodyPartInfo part = BodyParts.Selected.Value;
        if (CustomSkinsPanel.SelectedSkinController is not { } own)
            return;
        own.Model.Data.SetBodyPart(skin.GetSkinData().GetByPart(part.Type));
        Saved.EquipedSkin.Value = own.Model.Data.Copy();
        Draw();
        Figure.TakePicture(own).Forget();
        ShowPutOn(skin);
    }

    void ShowPutOn(SkinInfo skin)
    {
        Belongings.PlayEquipSound(skin);
        Figure.React(skin);
    }

    static SkinType WornOn(BodyPartInfo part) => Saved.EquipedSkin.Value.GetByPart(part.Type).Skin;
}
