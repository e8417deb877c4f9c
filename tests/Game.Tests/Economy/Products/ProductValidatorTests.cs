using Mirevale.Economy.Prices;
using Mirevale.Economy.Products;
using Mirevale.Economy.Requirements;
using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Economy.Products;

public class ProductValidatorTests
{
    [Fact]
    public void Validator_reports_unobtainable_products_and_unknown_prices()
    {
        Loop.Begin();
        SkinInfo[] products =
        [
            new() { Type = SkinType.Civilian, IsUnlockedByDefault = true },
            new() { Type = SkinType.None, DisplayInShop = false },
            new() { Type = SkinType.Friend_0, CanBuyInShop = false, UnlockRequirement = new Requirement_Stars() },
            new() { Type = SkinType.Boss_0, CanBuyInShop = false },     // a text explains how to get it
            new() { Type = SkinType.Thief },
            new() { Type = SkinType.Stalker },
            new() { Type = SkinType.Capitan, CanBuyInShop = false },    // its price has no currency
        ];
        var prices = new ProductPricesRemoteConfig { Prices = { ["skin.Thief"] = new(), ["skin.Capitan"] = new(), ["skin.Theif"] = new() } };

        Assert.Equal(["skin.Stalker", "skin.Capitan", "skin.Theif"], ProductValidator.ValidateProducts(products, prices).Select(static error => error.Split('\'')[1]));
    }

    [Fact]
    public void Validator_reports_missing_outfit_parts()
    {
        Loop.Begin();
        var hat = new SkinInfo { Type = SkinType.Ded_0, TemplateRefs = Assets.Get<SkinInfo>("Content/SkinInfos/Ded_0")!.TemplateRefs.FindAll(static part => part.key == BodyPartType.Head) };

        Assert.Equal(["Legs", "Torso", "Arms"], ((IValidatable)hat).Validate().Select(static error => error.Split(' ', '.')[^2]));
    }
}
