namespace Mirevale.Economy.Products;

public partial class RouletteConfig
{
    public class CurrencyTier : IRandomWeight
    {
        public int Tier;

        /// <summary>The lowest amount and the first that is too high.</summary>
        public int[] ValueMinMax = [0, 0];

        /// <summary>Amounts are rounded up to a multiple of it.</summary>
        public int Rounding;

        public int RandomWeight { get; set; } = 1000;
    }
}
