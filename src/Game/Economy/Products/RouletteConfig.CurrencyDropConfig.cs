namespace Mirevale.Economy.Products;

public partial class RouletteConfig
{
    public class CurrencyDropConfig : IRandomWeight
    {
        public CurrencyType Type;
        public List<CurrencyTier> Tiers = [];

        public int RandomWeight { get; set; } = 1000;
    }
}
