namespace Tolvar.Shared;

public class RewardProduct() : Reward(RewardType.Product)
{
    public string? ProductId;

    public override string ToString() => $"[Reward/Product] Id:{ProductId}";
}
