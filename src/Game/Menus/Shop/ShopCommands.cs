using Mirevale.Economy.Products;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Script commands for the open shop.</summary>
static class ShopCommands
{
    [Probe("shop.group")]
    static ProductType Group => Shop.SelectedGroup.Value;

    [Probe("shop.product")]
    static string Product => Shop.SelectedProduct.Value;

    static ShopScreen Shop => Scenes.First<ShopScreen>() ?? throw new PlayFailedException("The shop is closed.");

    /// <summary>Opens a product's group and clicks its card.</summary>
    [Command("shop.choose")]
    static void ChooseProduct(string productId) => Shop.ChooseProduct(productId);

    /// <summary>Clicks a body part's button, which only appears for the player's own outfits.</summary>
    [Command("shop.part")]
    static void ChoosePart(BodyPartType bodyPart) => Shop.BodyParts.Set(bodyPart);
}
