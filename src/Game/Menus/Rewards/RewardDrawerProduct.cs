using Mirevale.Economy.Products;
using Mirevale.Economy.Rewards;

namespace Mirevale.Menus.Rewards;

public class RewardDrawerProduct : RewardDrawer<RewardProduct>
{
    public Image ProductIcon;
    public Label Text;

    protected override void Init(RewardProduct reward)
    {
        ProductInfo? product = Game.contentManager.GetProductInfo(reward.ProductId ?? "");
        ProductIcon.Sprite = product?.OutlinedIcon ?? product?.Icon;
        ProductIcon.Enabled = product != null;
        Text.Text = MFormat.RewardNameText(reward, new());
    }
}
