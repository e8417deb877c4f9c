namespace Mirevale.Economy.Products;

public partial class RouletteConfig
{
    public class CurrencyTier : IRandomWeight
    {
        public int Tier;
        public int[] ValueMinMax = [0, 0];   // the maximum is exclusive
        public int Rounding;   // amounts are rounded up to a multiple of this

        public int RandomWeight { get; set; } = 1000;
    }
}
