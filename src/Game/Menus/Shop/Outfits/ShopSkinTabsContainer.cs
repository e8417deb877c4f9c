using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>Ready outfits, or his own.</summary>
public class ShopSkinTabsContainer : SelectableTabContainer<ShopSkinTab, ShopSkinTabData>
{
    static readonly Vector2 Size = new(236, 56);

    public bool IsCustom => SelectedData?.Type == SkinTabType.Custom;

    public override void Init()
    {
        base.Init();
        CreateTabs([new(SkinTabType.Default), new(SkinTabType.Custom)]);
    }

    public void Select(SkinTabType type) => Select((int)type, forceNotify: false);

    protected override void SetupTab(ShopSkinTab tab, ShopSkinTabData data, int index) => tab.Text.SetKey($"SkinTab.{data.Type}");

    /// <summary>At the right end of the groups; in an upright window it has a line of its own.</summary>
    internal static ShopSkinTabsContainer Build(float below)
    {
        var tabs = new ShopSkinTabsContainer { TabTemplate = new(nameof(ShopSkinTab), ShopSkinTab.Build), Root = UiRect.At(Anchor.TopRight, Size, new(0, -below)).Floating() };
        tabs.Container = tabs.Root;
        _ = new SceneObject("outfits") { tabs, tabs.Root, new PortraitRect(UiRect.At(Anchor.Top, Size)), new LayoutSize(height: Size.Y), OutfitParts.Plate("tabs"), new Row { Padding = 5, EqualWidths = true, Stretches = true } };
        return tabs;
    }
}
