using Mirevale.Services.Ads;

namespace Mirevale.Economy.Store;

public class TryBuyArgs
{
    /// <summary>The purchase to make on the server, or null if the payment is handled locally.</summary>
    public ServerSidePurchase? ServerSide;

    public string AdsPlacement = AdPlacement.Default;   // for prices in ads

    /// <summary>The question to confirm before paying, or null to skip it.</summary>
    public string? ConfirmDialogText;

    /// <summary>Gives the player the item. Called right after the payment, so both end up in the same save.</summary>
    public Action? GiveItem;

    /// <summary>Returns whether the player already has the item and shouldn't be charged. Checked after the confirmation, in case they got the item while the dialog was open.</summary>
    public Func<bool>? IsAlreadyUnlocked;

    public class ServerSidePurchase
    {
        public const string Product = "Product", LootboxOpen = "LootboxOpen", Map = "Map";

        public string SpendType;
        public string SpendId;
        public string? Metadata;
    }
}
