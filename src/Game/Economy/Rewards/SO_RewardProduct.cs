using Mirevale.Economy.Products;

namespace Mirevale.Economy.Rewards;

public class SO_RewardProduct : SO_Reward, IValidatable
{
    public string ProductId;

    public override RewardType RewardType => RewardType.Product;

    public override Reward GetReward() => new RewardProduct { ProductId = ProductId };

    IEnumerable<string> IValidatable.Validate() =>
        Assets.All<ProductInfo>("Content").Any(product => product.ProductId == ProductId) ? [] : [$"There is no product '{ProductId}'."];
}
