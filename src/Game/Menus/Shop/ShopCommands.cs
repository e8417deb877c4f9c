using Mirevale.Economy.Products;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Test script commands and queries for the open shop.</summary>
static class ShopCommands
{
    [Probe("shop.group")]
    static ProductType Group => Shop.SelectedGroup.Value;

    [Probe("shop.product")]
    static string Product => Shop.SelectedProduct.Value;

    static ShopScreen Shop => Scenes.First<ShopScreen>() ?? throw new PlayFailedException("The shop is closed.");

    /// <summary>Opens the product's group and clicks its card.</summary>
    [Command("shop.choose")]
    static void Choose(string productId) => Shop.Choose(productId);

    /// <summary>Clicks the button of a body part, which is only visible with the player's own outfits.</summary>
    [Command("shop.part")]
    static void ChoosePart(BodyPartType bodyPart) => Shop.BodyParts.Set(bodyPart);
}
