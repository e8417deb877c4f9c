using Mirevale.Economy.Products;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>What scripts can ask of the open shop and tell it.</summary>
static class ShopCommands
{
    [Probe("shop.group")]
    static ProductType Group => Shop.SelectedGroup.Value;

    [Probe("shop.product")]
    static string Product => Shop.SelectedProduct.Value;

    static ShopScreen Shop => Scenes.First<ShopScreen>() ?? throw new PlayFailedException("The shop is closed.");

    /// <summary>Opens its group, and presses its card.</summary>
    [Command("shop.choose")]
    static void Choose(string productId) => Shop.Choose(productId);

    /// <summary>As a press on its button, beside an outfit of his own.</summary>
    [Command("shop.part")]
    static void ChoosePart(BodyPartType bodyPart) => Shop.BodyParts.Set(bodyPart);
}
