using Mirevale.Economy;
using Mirevale.Progression;

namespace Mirevale.Data.Content;

/// <summary>Everything that designers wrote down, one list for each kind.</summary>
public class ContentManager : DataAsset
{
    public List<LevelInfo> LevelInfos = [];
    public List<CurrencyInfo> CurrencyInfos = [];
    public List<ShopGroupInfo> ShopGroupInfos = [];
    public List<WeaponInfo> WeaponInfos = [];
    public List<GadgetInfo> GadgetInfos = [];
    public List<StuntInfoSO> StuntInfos = [];
    public List<ProductInfo> AllProductsInfo = [];
    public LootboxSystemInfo LootboxSystemInfo;
}
