using Mirevale.Services.Ads;

namespace Mirevale.Economy.Store;

public class TryBuyArgs
{
    /// <summary>For what the backend has to be paid in coins.</summary>
    public ServerSidePurchase? ServerSide;

    /// <summary>For a price in ads.</summary>
    public string AdsPlacement = AdPlacement.Default;

    /// <summary>The question to be answered with yes first.</summary>
    public string? ConfirmDialogText;

    /// <summary>Gives him what he pays for: within the payment, so that no save holds one without the other.</summary>
    public Action? Give;

    /// <summary>Asked after the question, which may have stood for long: whether nothing has to be paid any more.</summary>
    public Func<bool>? IsFreeByNow;

    public class ServerSidePurchase
    {
        public const string Product = "Product", LootboxOpen = "LootboxOpen", Map = "Map";

        public string SpendType;
        public string SpendId;
        public string? Metadata;
    }
}
