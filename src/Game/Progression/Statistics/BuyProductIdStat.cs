namespace Korvo.Stats;

/// <summary>Counts how often the player has bought a particular product.</summary>
public class BuyProductIdStat : BasicStat
{
    public string? ProductId;

    public BuyProductIdStat() : this(null, 0)
    {
    }

    public BuyProductIdStat(string? productId, int value) : base(EStat.BuyProductId, value) => ProductId = productId;

    protected override string MakeId() => $"{Type}_{ProductId}";
}
