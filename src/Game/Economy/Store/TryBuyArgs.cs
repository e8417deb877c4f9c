using Mirevale.Services.Ads;

namespace Mirevale.Economy.Store;

public class TryBuyArgs
{
    /// <summary>What to buy from the server. Null if the payment is handled locally.</summary>
    public ServerSidePurchase? ServerSide;

    public string AdsPlacement = AdPlacement.Default;   // for prices in ads

    /// <summary>The question the player has to confirm, or null to skip it.</summary>
    public string? ConfirmDialogText;

    /// <summary>Gives the player the item. Called together with the payment, so that no save has one without the other.</summary>
    public Action? Give;

    /// <summary>Called after the player has confirmed, in case they got the item while the question was open. If it returns true, nothing is charged.</summary>
    public Func<bool>? IsAlreadyUnlocked;

    public class ServerSidePurchase
    {
        public const string Product = "Product", LootboxOpen = "LootboxOpen", Map = "Map";

        public string SpendType;
        public string SpendId;
        public string? Metadata;
    }
}
